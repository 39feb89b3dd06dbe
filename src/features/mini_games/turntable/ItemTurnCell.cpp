/*
 * Fills one field of the prize wheel and switches its light.
 */
#include "features/mini_games/turntable/ItemTurnCell.h"

static Class<ItemTurnCell> itemTurnCellEntry{"ItemTurnCell"};

void ItemTurnCell::SetData(const msg::TurnTableItem& data) {
  using enum msg::TurnTableShowType;
  Position = data.position;
  // Turns the light towards its field: position 1 gives 0 degrees, position 4 gives -90.
  toggle->SetLocalEuler({0, 0, static_cast<float>(30 - 30 * Position)});
  xiyou.SetActive(data.showType == RARE);
  have.SetActive(data.showType == HAVE);
  guizhong.SetActive(data.showType == VALUABLE);
  // Without goods the icon keeps what it showed before.
  if (!data.shop) return;
  icon->Refresh(*data.shop, data.shop->num, true, false, true);
  icon->SetNumText(fmt::format("x{}", +data.shop->num));
}

void ItemTurnCell::Toggle(bool isOn) {
  toggle.SetActive(isOn);
  togglecircle.SetActive(isOn);
}

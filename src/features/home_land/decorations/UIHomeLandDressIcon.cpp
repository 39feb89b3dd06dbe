/*
 * Draws one decoration and reports its id when its toggle goes on. How it looks follows from two
 * facts, whether it is owned and whether the toggle is on, so SetDressState runs after a change of
 * either.
 */
#include "features/home_land/decorations/UIHomeLandDressIcon.h"

#include "features/home_land/HomeLandData.h"
#include "tables/TableHomeLandDress.h"
#include "ui/pages/PageManager.h"

static Class<UIHomeLandDressIcon> homeLandDressIconEntry{"UIHomeLandDressIcon"};

void UIHomeLandDressIcon::SetItem(const TableHomeLandDress& dress, Callback<void(int)> onChosen) {
  dressId = dress.dressId;
  onClick = std::move(onChosen);
  icon = dress.smallIcon;
  dressName = std::string(dress.name);
  toggle->SetQuiet(false);
  SetDressState();
}

void UIHomeLandDressIcon::SetDressState() {
  constexpr float chosenSize = 1.5f;
  const bool isOwned = HomeLandData::Instance().IsHaveDress(dressId);
  icon->Picture()->SetColor(isOwned ? Color::white : Color{0.5f, 0.5f, 0.5f});
  icon->node.SetLocalScale(Vec3::one * (toggle->On() ? chosenSize : 1));
  // One that is chosen but not owned shows the buy button in place of its name.
  buyBtn.SetActive(!isOwned && toggle->On());
  dressName.SetActive(isOwned || !toggle->On());
}

void UIHomeLandDressIcon::Select() {
  toggle->SetQuiet(true);
  SetDressState();
}

void UIHomeLandDressIcon::OnClickItem(bool isOn) {
  // Runs for switching off too, so that the icon shrinks back.
  SetDressState();
  if (isOn) onClick(dressId);
}

void UIHomeLandDressIcon::OnClickBuy() { OpenPage("HomeMaterialsPage", dressId); }

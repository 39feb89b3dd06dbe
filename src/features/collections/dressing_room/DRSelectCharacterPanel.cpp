/*
 * Shows the heroes with outfits in rows of three and leads from a chosen one to the dressing
 * panel. Show asks for the fashion data and sets up the greeting, while Refresh builds the rows
 * from what DressingRoomData holds at that moment. A press travels from the cell through its
 * callback to OnCharacterSelect, which leaves the hero's id on the page that both panels share.
 */
#include "features/collections/dressing_room/DRSelectCharacterPanel.h"

#include "data/player/PlayerRoleData.h"
#include "features/collections/dressing_room/DressingRoomPage.h"
#include "features/collections/DressingRoomData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<UIDRCharacter> drCharacterEntry{"UIDRCharacter"};
static Class<DRCharacterSelectScrollItem> drCharacterRowEntry{"DRCharacterSelectScrollItem"};
static Class<DRSelectCharacterPanel> drSelectCharacterPanelEntry{"DRSelectCharacterPanel"};

void UIDRCharacter::SetData(const DRCharacter& data, Callback<void(int heroId)> clicked) {
  heroId = data.heroId;
  onClick = std::move(clicked);
  const auto hero = Role().GetHeroData(heroId);
  nameTxt = hero ? hero->GetHeroName() : "";
  const auto* worn = TableHeroFashionBlo::GetTableFashion(data.fashionId);
  // The outfit being worn gives the picture. Without a table row for it the hero's own heroPaint
  // is used, and an empty name if that is missing too.
  ShowFace(*tex, worn ? worn->icon : FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::heroPaint, ""));
}

void DRSelectCharacterPanel::Show() {
  constexpr int tailor = 2066;
  IDressingRoomPanel::Show();
  DressingRoomData::Instance().RequestFashionInfo(true);
  modelkit->SetModel(FieldOr(TableSailorModelBlo::GetTableSailorModel(tailor), &TableSailorModel::ModelRes, ""),
                     "_npc215", "UI");
  bubble->Play(T("DressingRoomGreeting"), 3);
}

void DRSelectCharacterPanel::Refresh() {
  constexpr size_t perRow = 3;
  const auto& heroes = DressingRoomData::Instance().haveFashionCharacterList;
  // Rounds up and adds an empty row: 7 heroes give (7 + 2) / 3 + 1 = 4 rows, holding 3, 3, 1 and
  // 0.
  std::vector<std::vector<DRCharacterPtr>> rows((heroes.size() + perRow - 1) / perRow + 1);  // one to scroll beyond
  for (size_t i = 0; i < heroes.size(); ++i) rows[i / perRow].push_back(heroes[i]);
  scroll.Show(rows, [this](DRCharacterSelectScrollItem& row, const std::vector<DRCharacterPtr>& shown) {
    row.characters.Show(shown, [this](UIDRCharacter& cell, const DRCharacterPtr& character) {
      cell.SetData(*character, {this, &DRSelectCharacterPanel::OnCharacterSelect});
    });
  });
}

void DRSelectCharacterPanel::OnCharacterSelect(int heroId) {
  // Has to be set before the switch, because the dressing panel reads SelectHeroId as it is shown.
  basePage->SelectHeroId = heroId;
  basePage->SwitchPanel(DressingRoomPage::PanelType::Dressing, true);
}

/*
 * Edits a sea fight formation in place and keeps its assistants within the positions that the
 * layout has opened. Heroes are offered only if no union formation uses them already. Surplus
 * assistants are cleared on leaving the assistants' view and on closing with no free place, while
 * a free place leads to a warning first.
 */
#include "features/formations/modes/FormationSFOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

static PageClass<FormationSFOperatePage> formationSFOperatePageEntry{"FormationSFOperatePage"};

void FormationSFOperatePage::DoOpen() {
  InPlaceFormationPage::DoOpen();
  // A number of 0 leaves the title as it is.
  if (const int number = UFFormationData::NumberOf(UFFormationData::Instance().currentType))
    ufFormationName = T("uf_formation_name", number);
}

void FormationSFOperatePage::ShowPlaces() {
  InPlaceFormationPage::ShowPlaces();
  subRedPoint.SetActive(HasFreeAssistPlace());
}

// A hero serves in one of the union's formations only.
void FormationSFOperatePage::ChooseHero(const BattleSlot& slot) {
  // Both tests are needed to offer the picker: the hero must be absent from the union's data and
  // from the formation being edited.
  const auto isFree = [this](const HeroData& hero) {
    return !UFFormationData::Instance().IsServing(hero.heroId) && !curFormation->GetHeroByHeroId(hero.heroId);
  };
  const auto owned = Role().GetAllHaveHerosDatas();
  if (!Find(owned, isFree)) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("no_herotoBattle");
  OpenPicker({.curType = SwitchType::SeaFight, .heroData = slot});
}

void FormationSFOperatePage::ChooseAssist(const SubBattleSlot& slot, int pos) {
  OpenPicker({.curType = SwitchType::SFSubFormation, .subHeroData = slot, .pos = pos});
}

void FormationSFOperatePage::OnSwitchArrayType() {
  // This runs before the base call, while curArrayType still names the view that is being left.
  if (curArrayType == CenterArrayType::Sub) ClearSurplusAssistants();
  InPlaceFormationPage::OnSwitchArrayType();
}

void FormationSFOperatePage::OnClickClose() {
  // The flag is static, so once the warning is silenced it stays so for later pages too.
  if (!curFormation || !isCheckSubFormation) return Close();
  if (!HasFreeAssistPlace()) {
    ClearSurplusAssistants();
    return Close();
  }
  MessageBoxManager::CreateTogglePromptMessageBox(T("Sub_Tips_Tietle"), T("Sub_Formation_NotFilled"),
                                                  T("NoMoreTipsToday"), false,
                                                  {this, &FormationSFOperatePage::CloseAfterWarning});
}

void FormationSFOperatePage::CloseAfterWarning(MessageBoxButtonType button, bool isSilenced) {
  // The choice to silence counts whichever button was pressed; only Ok closes the page.
  if (isSilenced) isCheckSubFormation = false;
  if (button == MessageBoxButtonType::Ok) Close();
}

FormationSFOperatePage::Parameter FormationSFOperatePage::Sample() {
  auto& data = UFFormationData::Instance();
  data.CurrentFormation()->UpdateCurFormation(*InPlaceFormationPage::Sample().formationData);
  return {.formationData = data.CurrentFormation()};
}

/*
 * Edits a secret place formation under the hero limit of its group and shows its fight power as a
 * rolling number. Each redraw of the places asks the server for the power; the reply sets a
 * target, and OnFrame moves the shown number towards it. The group id from the parameters decides
 * the limit, goes to the picker and is sent with the fight.
 */
#include "features/formations/modes/FormationSPFOperatePage.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/SecretPlaceFight.h"
#include "features/formations/Events.h"
#include "queries/SecretPlaceFightBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<FormationSPFOperatePage> formationSPFOperatePageEntry{"FormationSPFOperatePage"};

void FormationSPFOperatePage::DoOpen() {
  // The counters are reset and the reply listener is added before the base opens the page, so a
  // request made during opening finds both ready.
  lastFightPower = shownPower = rollStart = 0;
  powerTxt = 0;
  On(&FormationSPFOperatePage::ShowFightPower);
  InPlaceFormationPage::DoOpen();
  On(CommonEvent::SECRET_FORMATION_UPDATE, &FormationSPFOperatePage::OnFormationAdjustUpdate);
}

FormationSPFOperatePage::Formation FormationSPFOperatePage::FormationToShow() {
  return Param<Parameter>().formationData;
}

int FormationSPFOperatePage::MaxHeroNum() const {
  const auto* group = SecretPlaceFightBlo::GetGroupTableById(Param<Parameter>().groupId);
  // A group without a table row gives 0, so no vacant slot can be filled.
  return FieldOr(group, &TableSecretPlaceFightChpaterGroup::limitHeroNum, 0);
}

void FormationSPFOperatePage::ShowPlaces() {
  const int count = curFormation->GetBattleHeroCount(), most = MaxHeroNum();
  adjustPanel->ShowAddPopupBtn(count < most);
  InPlaceFormationPage::ShowPlaces();
  heroNumTxt = fmt::format("{}/{}", count, most);
  AskForFightPower();
}

void FormationSPFOperatePage::ChooseHero(const BattleSlot& slot) {
  // At 5/5 a press on a vacant slot does nothing, but a press on an occupied one still opens the
  // picker.
  if (!slot->battleHero && curFormation->GetBattleHeroCount() >= MaxHeroNum()) return;
  OpenPicker({.curType = SwitchType::SecretPlaceFight, .slotIdx = Param<Parameter>().groupId, .heroData = slot});
}

// The power that the heroes have together. Only the server can tell.

void FormationSPFOperatePage::AskForFightPower() {
  auto heroInfos = SecretPlaceFight::HeroInfos(*curFormation);
  // An empty formation is worth 0, which needs no request.
  if (heroInfos.empty()) return SetFightPower(0);
  Tell(msg::CSGetSecretPlaceFormationFightPower{.heroInfos = std::move(heroInfos),
                                                .formationId = curFormation->curArrayId});
}

void FormationSPFOperatePage::ShowFightPower(const msg::SCGetSecretPlaceFormationFightPower& reply) {
  const bool isLate = !curFormation || curFormation->GetBattleHeroCount() == 0;  // they have all left since
  // A late reply would otherwise replace the 0 that was set when the last hero left.
  if (!isLate) SetFightPower(reply.fightPower);
}

void FormationSPFOperatePage::SetFightPower(int64_t power) {
  if (power == lastFightPower) return;
  EventManager::TriggerEvent(CommonEvent::ON_FightPowerChanged, power - lastFightPower);
  // The roll starts from the number on screen, not from the former target, so a new power in the
  // middle of a roll causes no jump. The event above carries the difference: from 1000 to 1500 it
  // is 500.
  rollStart = shownPower;
  lastFightPower = power;
}

void FormationSPFOperatePage::OnFrame() {
  if (shownPower == lastFightPower) return;
  constexpr double duration = 0.7;
  const auto wayFrom = [this](int64_t power) {
    return static_cast<double>(lastFightPower) - static_cast<double>(power);
  };
  // The whole way is spread over 0.7 seconds. From 0 to 7000 with a frame of 0.035 seconds the
  // step is about 350, and it is negative when the power falls.
  const double step = wayFrom(rollStart) / duration * TheClock().delta;
  // Rounding below can lengthen a step by almost 1, so the added 1 makes the number land on its
  // target instead of passing it.
  const bool arrives = std::abs(step) + 1 >= std::abs(wayFrom(shownPower));
  // Rounding away from zero lets even a step below 1 move the number.
  shownPower = arrives ? lastFightPower : shownPower + ToInt<int64_t>(step > 0 ? std::ceil(step) : std::floor(step));
  powerTxt = shownPower;
}

void FormationSPFOperatePage::OnFightBtn() {
  if (!curFormation) return;
  if (curFormation->GetBattleHeroCount() == 0)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Please_Up_Hero");
  const auto param = Param<Parameter>();
  SecretPlaceFight::CSStartSecretPlaceFight(*curFormation, param.groupId, param.chapterId);
}

FormationSPFOperatePage::Parameter FormationSPFOperatePage::Sample() {
  Parameter param{{.formationData = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID)}, 1, 1};
  param.formationData->Unlock();
  param.formationData->battleHeros[0]->SetBattleHero(First(Role().GetAllHaveHerosDatas()));
  return param;
}

/*
 * Fills the labels about the player from Me() and keeps them current while server replies and
 * level events come in. DoOpen subscribes first and then calls RefreshInfo, which is virtual, so a
 * derived page fills its own widgets in the same pass. The break runs from the button through
 * BreakLevel to the server, and OnSCBreachPlayerLevel takes the reply. UpdatePlayerLevelAspect
 * alone decides from the player's data whether the button is shown.
 */
#include "features/player/PlayerIdentityPage.h"

#include "data/Events.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "data/union/UnionData.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/login.h"
#include "queries/TableFlagAssetBlo.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/SmallWidgets.h"

void PlayerIdentityPage::DoOpen() {
  QXPage::DoOpen();
  ShowFlag();
  On(&PlayerIdentityPage::OnSCChangeFlag);
  On(&PlayerIdentityPage::OnSCPlayerRename);
  On(&PlayerIdentityPage::OnSCRewardCode);
  On(&PlayerIdentityPage::OnSCBreachPlayerLevel);
  On(CommonEvent::ON_PlayerLevelUp, &PlayerIdentityPage::UpdatePlayerLevelAspect);
  RefreshInfo();
}

void PlayerIdentityPage::RefreshInfo() {
  const auto& unionName = Data<UnionData>().unionName;
  PlayerId = Me().playerId;
  PlayerName = Me().playerName;
  PlayerSociety = unionName.empty() ? T("NoUnionTex") : unionName;
  TitleText = Me().playerTitleData.CurTitleName();
  UpdatePlayerLevelAspect();
}

void PlayerIdentityPage::ShowFlag() {
  CurrentFlag = TableFlagAssetBlo::GetNameByID(Me().FlagID);
  CurrentFlagBG = TableFlagAssetBlo::GetBgNameByID(Me().FlagID);
}

// A negative upValue marks a level with nothing after it, even below playerMaxLevel.
static bool IsTopLevel(const PlayerData::LevelInfo& level) {
  return level.upValue < 0 || Me().level == TableConfig::playerMaxLevel;
}

// With heroLevel 20 and heroCount 3, heroes of 25, 20 and 18 count as two, so the answer is false.
// A heroCount of 0 is met without heroes.
static bool HasHeroesFor(const PlayerData::LevelInfo& level) {
  const auto isStrong = [&](const auto& hero) { return hero->level >= level.heroLevel; };
  return std::ranges::count_if(Me().role->GetAllHaveHerosDatas(), isStrong) >= level.heroCount;
}

bool PlayerIdentityPage::CanBreakLevel() {
  const auto level = PlayerData::GetLevelInfomation(Me().level);
  return !IsTopLevel(level) && level.bNeedBreak && Me().exp + Me().extraExp >= level.upValue && HasHeroesFor(level);
}

// canBreak implies needsBreak, so the button can be visible but dead, while the heroes or the
// experience are still lacking. With exp 900, extraExp 150 and a goal of 1000, the label reads
// 1050/1000.
void PlayerIdentityPage::UpdatePlayerLevelAspect() {
  const auto level = PlayerData::GetLevelInfomation(Me().level);
  const int64_t experience = Me().exp + Me().extraExp;
  const bool isTopLevel = IsTopLevel(level), canBreak = CanBreakLevel();
  const bool needsBreak = !isTopLevel && level.bNeedBreak;

  PlayerLv = Me().level;
  TopLevel->SetActive(isTopLevel);
  BreakBtn.SetActive(needsBreak);
  if (needsBreak) ActiveBreakBtn(canBreak);
  BreakNeeds.SetActive(needsBreak && !HasHeroesFor(level));
  BreakNeeds = T("PlayerBreak_NeedsHeroes", level.heroLevel, level.heroCount);
  ExpNum = fmt::format("<color={}>{}</color>/{}", canBreak ? "#422000FF" : "#B62F00FF", experience,
                       ExperienceGoal(level, isTopLevel));
}

// The top level may have a negative upValue, so the goal of the level before it is shown instead:
// at level 60, that of 59.
int64_t PlayerIdentityPage::ExperienceGoal(const PlayerData::LevelInfo& level, bool isTopLevel) const {
  return isTopLevel ? PlayerData::GetLevelInfomation(Me().level - 1).upValue : level.upValue;
}

void PlayerIdentityPage::ActiveBreakBtn(bool active) {
  BreakBtn->SetInteractable(active);
  if (auto* sound = BreakBtn->node.Get<PlayUIAudio>()) sound->PlayEvenIfInteraction = active;
}

// The button goes dead before the request leaves, so that a second press does not send another
// one. BreakLevel revives it only if the awaited result is false.
void PlayerIdentityPage::OnClickBreakBtn() {
  ActiveBreakBtn(false);
  Run(BreakLevel());
}

Routine PlayerIdentityPage::BreakLevel() {
  if (!co_await Ask(msg::CSBreachPlayerLevel{})) ActiveBreakBtn(true);
}

void PlayerIdentityPage::OnSCBreachPlayerLevel(const msg::SCBreachPlayerLevel&) {
  // Hidden before the level check: if that raises ON_PlayerLevelUp, UpdatePlayerLevelAspect may
  // show the button again for the new level.
  BreakBtn.SetActive(false);
  Me().CheckLevelUp();
}

void PlayerIdentityPage::OnSCChangeFlag(const msg::SCChangeFlag& reply) {
  // Stored first, because ShowFlag reads the id from Me().
  Me().FlagID = reply.flagId;
  ShowFlag();
}

void PlayerIdentityPage::OnSCPlayerRename(const msg::SCPlayerRename& reply) { PlayerName = reply.name; }
void PlayerIdentityPage::OnSCRewardCode(const msg::SCRewardCode& reply) { ShowReceived(reply.rewards); }

void PlayerIdentityPage::ExitGame(Callback<void()> leave) {
  MessageBoxManager::CreateMessageBox({.title = T("info_exitButton"),
                                       .content = T("QuitGameContent"),
                                       .callback = IfConfirmed(std::move(leave)),
                                       .boxType = BoxType::TwoButtom});
}

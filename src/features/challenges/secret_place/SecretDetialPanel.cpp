/*
 * Shows the group chosen in SecretPlaceFight and starts what can be done with it: fight, reset or
 * replay. RefreshGroupDetial fills in heroes, best score and difficulties, then selects the first
 * difficulty. OnDifficultSelect writes the choice to the panel and to the group's selectDiff, from
 * which GoToFight gets the chapter. These steps find the group through Group and not through the
 * reference given to RefreshGroupDetial, so curSelectGroupIndex must point to that group
 * beforehand.
 */
#include "features/challenges/secret_place/SecretDetialPanel.h"

#include "battle/replays/FightReplayManager.h"
#include "features/challenges/SecretPlaceFight.h"
#include "features/formations/modes/FormationSPFOperatePage.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/texts/LabelNumRoll.h"

static Class<SecretDifficultItem> secretDifficultItemEntry{"SecretDifficultItem"};
static Class<SecretDetialPanel> secretDetialPanelEntry{"SecretDetialPanel"};

void SecretDifficultItem::RefreshItem(const TableSecretPlaceFightChpater& tableData,
                                      Callback<void(int difficulty)> toggleAction) {
  action = std::move(toggleAction);
  difficulty = tableData.difficulty;
  name = std::string(tableData.chapterName);
  exScore = fmt::format("+{}", tableData.exScore);
}

void SecretDifficultItem::OnNotifyToggleOn(bool isOn) {
  if (isOn) action(difficulty);
}

// Null if the index fits no entry; the callers then do nothing.
SecretGroupInfo* SecretDetialPanel::Group() const {
  auto& place = SecretPlaceFight::Instance();
  return At(place.levelInfo, place.curSelectGroupIndex);
}

void SecretDetialPanel::RefreshGroupDetial(SecretGroupInfo& data) {
  heroItemPrefab.Show(data.info->heroIds, [](CommonIcon& icon, int hero) {
    icon.SetData(hero, msg::ItemBaseType::HERO, CommonIcon::NoCount, {.isClickDesc = false});
  });
  unfightDescRoot.SetActive(!data.CanReset());
  restBtnRoot.SetActive(data.CanReset());
  title = data.GroupName();
  maxScore = data.GetSerHightstPlayerScore();
  maxScorePlayer = data.GetSerHightstPlayerName();
  conditionType = std::string(data.GetConditionType());

  diffcultItemPrefab.Show(data.chapters, [this](SecretDifficultItem& item, const auto* chapter, int index) {
    item.RefreshItem(*chapter, {this, &SecretDetialPanel::OnDifficultSelect});
    // Only marks the first row; the selection itself follows once all rows are there.
    item.Choose(index == 0);
  });
  // Cleared first, because OnDifficultSelect ignores the difficulty that is already selected:
  // moving from one group at difficulty 1 to another at 1 would leave the new group's selectDiff
  // and power untouched. Without chapters -1 is passed, which equals the cleared value, so the
  // call returns at once.
  curSelectDiff = -1;
  OnDifficultSelect(data.chapters.empty() ? -1 : int{data.chapters.front()->difficulty});
}

void SecretDetialPanel::OnDifficultSelect(int diff) {
  auto* group = Group();
  if (!group || diff == curSelectDiff) return;
  // The roll starts at the power shown so far, or at that of difficulty 1 after a refresh. It must
  // be read before the next line overwrites curSelectDiff.
  const double from = group->GetRecommentPower(curSelectDiff == -1 ? 1 : curSelectDiff);
  group->selectDiff = curSelectDiff = diff;
  RollPower(from / 1000, static_cast<double>(group->GetRecommentPower(diff)) / 1000);
}

// In thousands.
void SecretDetialPanel::RollPower(double from, double to) {
  constexpr double frames = 24;
  auto& roll = LabelNumRoll::Of(*recommandFightPower);
  scaleForward->ResetToBeginning();
  scaleForward->PlayForward();
  // The first argument is the distance, rounded up, over 24: from 10 to 58 it is 48 / 24 = 2. A
  // distance of 0.3 counts as 1, so a small change still gives more than zero.
  roll.SetForm(std::ceil(std::abs(to - from)) / frames, "", "K", from < to, "{0:f0}", 0);
  roll.SetRoll(from, to, [this, to] {
    // Writes the target itself, wherever the steps of the roll ended: 12600 arrives as 12.6 and
    // reads 13K.
    recommandFightPower = fmt::format("{:.0f}K", to);
    scaleForward->PlayReverse();
  });
}

void SecretDetialPanel::GoToFight() {
  const auto* group = Group();
  if (!group) return;
  FormationSPFOperatePageParam param;
  param.formationData = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  param.formationData->Unlock();
  param.groupId = group->info->groupId;
  param.chapterId = group->GetSelectDiffChapterId();
  OpenPage<FormationSPFOperatePage>(param);
}

void SecretDetialPanel::ResetGroup() {
  const auto* group = Group();
  if (!group) return;
  // Comes before the question, so that nobody is asked to confirm a reset after the activity has
  // ended.
  if (SecretPlaceFight::Instance().IsOver()) return Tip(T("SecretActivityEndTip"));
  // The id is passed by value because the routine waits for the player, and a pointer to the group
  // might not last that long.
  Run(AskForReset(group->info->groupId));
}

Routine SecretDetialPanel::AskForReset(int groupId) {
  if (co_await Confirm(T("secretRestTip"))) SecretPlaceFight::ResetSecretPlaceInfo(groupId);
}

void SecretDetialPanel::GoReplay() {
  const auto* group = Group();
  if (!group) return;
  // Without a best player there is no fight to replay.
  if (!group->IsHaveHighstPlayer()) return Tip(T("SecretPlaceNotFight"));
  Run(AskForReplay(group->info->highestPlayerFightId));
}

Routine SecretDetialPanel::AskForReplay(int64_t fightId) {
  if (co_await Confirm(T("secret_LookBattle"))) FightReplayManager::Instance().RequestFightReplay(fightId);
}

template ClassInfo& ClassInfo::Of<SecretDifficultItem>();
template ClassInfo& ClassInfo::Of<SecretDetialPanel>();

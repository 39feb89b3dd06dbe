/*
 * Shows how many different heroes of a group are on the board against the steps of that group.
 * Init reads the steps once; for each new board the owner clears the heroes, adds them one by one
 * and calls UIRefresh. That draws the bar and the text, and sends sparks when the player's own
 * count has risen to a step.
 */
#include "features/auto_chess/panels/groups/ACGroupItem.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/panels/groups/ACGroupPanel.h"
#include "features/auto_chess/panels/groups/GroupTier.h"
#include "queries/AutoChessBlo.h"

static Class<ACGroupItem> acGroupItemEntry{"ACGroupItem"};

void ACGroupItem::Init(ACGroupPanel& panel, const TableAutoChessGroup& row, std::optional<int> ownBefore) {
  parentPanel = panel;
  recordLastChessNum = ownBefore;
  tableGroup = &row;
  buffNeedChessNumList.clear();
  // The steps must ascend: IsActive takes the first as the smallest, and UIRefresh searches them
  // with upper_bound.
  for (const GroupTier& tier : GroupTier::Of(row.acHeroGroup)) buffNeedChessNumList.push_back(tier.needHeroNum);
  const int steps = static_cast<int>(buffNeedChessNumList.size());
  ProgressSlider->SetMax(static_cast<float>(std::max(steps, 1)));
  // Entry 0 is for two steps, so a group with three shows entry 1, and a group with one step shows
  // none.
  for (int i = 0; i < SliderTypes.Count(); ++i) SliderTypes[static_cast<size_t>(i)].SetActive(steps == i + 2);
  GroupSprite = row.altasName;
  SetSelectedState(false);
}

int ACGroupItem::GroupId() const { return tableGroup ? tableGroup->acHeroGroup : 0; }

void ACGroupItem::AddChess(const HeroUnit& hero) { activeChessHash.insert(hero.heroId); }

void ACGroupItem::UIRefresh(bool showNotActive) {
  node.SetActive(showNotActive ? HasChess() : IsActive());
  const int count = GetCurChessNum();
  // With steps 2, 4, 6 and 4 heroes, this finds 6: the bar stands at 2 and the text reads 4/6.
  // With 6 heroes nothing is above, so the bar is at 3 and the text falls back to the last step,
  // 6/6.
  const auto next = std::ranges::upper_bound(buffNeedChessNumList, count);
  ProgressSlider = static_cast<float>(next - buffNeedChessNumList.begin());
  const int wanted = next != buffNeedChessNumList.end() ? *next
                     : buffNeedChessNumList.empty()     ? 0
                                                        : buffNeedChessNumList.back();
  ChessNumTxt = fmt::format("<color=#FFF800>{}</color>/{}", count, wanted);
  CelebrateNewTier();
}

void ACGroupItem::CelebrateNewTier() {
  const auto& watched = EntityManager::Ins().currentPlayer;
  // Another player's board leaves the recorded count alone, so a look at it can't pass for growth
  // of one's own.
  if (!watched || !watched->IsSelfPlayer()) return;
  const auto before = std::exchange(recordLastChessNum, GetCurChessNum());
  // Without an earlier count the current one stands in for it, so the first sight of a board sends
  // no sparks.
  if (before.value_or(GetCurChessNum()) >= GetCurChessNum() ||
      !std::ranges::count(buffNeedChessNumList, GetCurChessNum()))
    return;
  AutoChessManager::Ins().ShotFireFlyEffect(*FlyEffectTrans, node, GroupId());
}

void ACGroupItem::Choose() {
  if (parentPanel) parentPanel->OnSelect(GroupId());
}

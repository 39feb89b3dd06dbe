/*
 * Writes one step of a group into its row. The one-argument Show gives the number and the text and
 * scrolls back to the start; the other builds on it and adds what tells reached from open.
 */
#include "features/auto_chess/panels/groups/ACGroupTierItem.h"

#include "features/auto_chess/pages/explain/AutoScrollContent.h"

static Class<ACGroupTierItem> acGroupTierItemEntry{"ACGroupTierItem"};

void ACGroupTierItem::Show(const GroupTier& tier) {
  ChessNumTxt = tier.needHeroNum;
  BuffTxt = tier.desc;
  if (auto* scrolling = node.GetBelow<AutoScrollContent>(true)) scrolling->ResetToBeginning();
}

void ACGroupTierItem::Show(const GroupTier& tier, bool isReached) {
  constexpr Color reachedInk{0.729f, 0.341f, 0.078f, 1}, openInk{0.35f, 0.36f, 0.36f, 1};
  Show(tier);
  // Has to follow the plain Show, which writes the bare number: 4 becomes x4.
  ChessNumTxt = fmt::format("x{}", tier.needHeroNum);
  ChessNumTxt->SetColor(isReached ? reachedInk : openInk);
  if (HeadSprites) HeadSprites->SetSpriteName(isReached ? "zizouqi_icon_ren5" : "zizouqi_icon_ren6");
  DescBg.SetActive(!isReached);
}

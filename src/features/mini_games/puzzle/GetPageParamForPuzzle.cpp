/*
 * Turns drawn puzzle pieces and jokers into icons for the shared reward page. The constructor
 * looks up the sprites, Show hands the object over as the page's extra parameter, and
 * CreateCommonIcons later builds the icons and writes the piece codes on them.
 */
#include "features/mini_games/puzzle/GetPageParamForPuzzle.h"

#include "features/mini_games/puzzle/PuzzleData.h"
#include "ui/pages/PageManager.h"

GetPageParamForPuzzle::GetPageParamForPuzzle(const Pieces& pieces, int jokers) {
  for (const auto& [piece, count] : pieces) {
    const auto* row = PuzzleData::Instance().Fragment(piece);
    // A piece without a table row is left out of the sprites and the codes alike, which keeps the
    // two lists in step.
    if (!row) continue;
    codes.push_back(PuzzleData::CodeOf(piece));
    sprites.heroSpriteNames.emplace_back(row->pieceBgUrl);
    sprites.itemSpriteNames.emplace_back(row->pieceCodeUrl);
    sprites.nums.push_back(count);
  }
  sprites.otherSpriteNames = {universalPieceSpriteName};
  sprites.otherNums = {jokers};
}

std::vector<CommonIcon*> GetPageParamForPuzzle::CreateCommonIcons(Node& iconTemplate) {
  auto* clone = iconTemplate.Get<CommonIcon>();
  std::vector<CommonIcon*> icons;
  if (!clone) return icons;
  for (const auto& icon : CommonMethod::CreateCommonIcons(*clone, sprites)) {
    // The number of icons gathered so far is the index of this one, and past the last code there
    // is none to write.
    if (const auto* code = At(codes, std::ssize(icons)); code && icon->leftTop) {  // the jokers come last
      icon->leftTop->node.SetActive(true);
      icon->leftTop->SetText(*code);
    }
    icons.push_back(icon.Get());
  }
  return icons;
}

void GetPageParamForPuzzle::Show(const Pieces& pieces, int jokers, ItemList others, Callback<void()> whenClosed) {
  OpenPage("GetPage", GetPageParam{.type = GetPageType::PuzzlePieceReward,
                                   .rewardList = std::move(others),
                                   .onCloseEvent = std::move(whenClosed),
                                   .extraParam = std::make_shared<GetPageParamForPuzzle>(pieces, jokers)});
}

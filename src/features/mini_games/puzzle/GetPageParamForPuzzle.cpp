#include "features/mini_games/puzzle/GetPageParamForPuzzle.h"

#include "features/mini_games/puzzle/PuzzleData.h"
#include "ui/pages/PageManager.h"

GetPageParamForPuzzle::GetPageParamForPuzzle(const std::vector<int>& pieces, int jokers) {
  std::vector<int> shown;
  for (const int piece : pieces) {
    const auto* row = PuzzleData::Instance().Fragment(piece);
    if (!row || std::ranges::count(shown, piece)) continue;
    shown.push_back(piece);
    sprites.heroSpriteNames.emplace_back(row->pieceBgUrl);
    sprites.itemSpriteNames.emplace_back(row->pieceCodeUrl);
    sprites.nums.push_back(static_cast<int>(std::ranges::count(pieces, piece)));
  }
  sprites.otherSpriteNames = {universalPieceSpriteName};
  sprites.otherNums = {jokers};
}

std::vector<CommonIcon*> GetPageParamForPuzzle::CreateCommonIcons(Node& iconTemplate) {
  auto* clone = iconTemplate.Get<CommonIcon>();
  std::vector<CommonIcon*> icons;
  if (!clone) return icons;
  for (const auto& icon : CommonMethod::CreateCommonIcons(*clone, sprites)) icons.push_back(icon.Get());
  return icons;
}

void GetPageParamForPuzzle::Show(const std::vector<int>& pieces, int jokers, ItemList others,
                                 Callback<void()> whenClosed) {
  OpenPage("GetPage", GetPageParam{.type = GetPageType::PuzzlePieceReward,
                                   .rewardList = std::move(others),
                                   .onCloseEvent = std::move(whenClosed),
                                   .extraParam = std::make_shared<GetPageParamForPuzzle>(pieces, jokers)});
}

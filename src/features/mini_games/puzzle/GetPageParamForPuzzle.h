#pragma once
#include "features/rewards/GetPageParam.h"
#include "ui/icons/SharedIcon.h"

// Pieces of the jigsaw, and jokers, among what "GetPage" shows.
class GetPageParamForPuzzle : public CreateCommonIconsExtraParam {
 public:
  static constexpr const char* universalPieceSpriteName = "UI_wannnegsuipian";

  GetPageParamForPuzzle(const std::vector<int>& pieces, int jokers);  // a piece as often as it came
  std::vector<CommonIcon*> CreateCommonIcons(Node& iconTemplate) override;

  static void Show(const std::vector<int>& pieces, int jokers, ItemList others, Callback<void()> whenClosed);

 private:
  CommonMethod::IconSprites sprites;
};

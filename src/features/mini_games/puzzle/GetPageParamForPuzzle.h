#pragma once
#include "features/rewards/GetPageParam.h"
#include "ui/icons/SharedIcon.h"

// Pieces of the jigsaw, and jokers, among what "GetPage" shows.
class GetPageParamForPuzzle : public CreateCommonIconsExtraParam {
 public:
  static constexpr const char* universalPieceSpriteName = "UI_wannnegsuipian";

  using Pieces = std::vector<std::pair<int, int>>;  // each with a count
  GetPageParamForPuzzle(const Pieces& pieces, int jokers);
  std::vector<CommonIcon*> CreateCommonIcons(Node& iconTemplate) override;

  static void Show(const Pieces& pieces, int jokers, ItemList others, Callback<void()> whenClosed);

 private:
  CommonMethod::IconSprites sprites;
  std::vector<std::string> codes;
};

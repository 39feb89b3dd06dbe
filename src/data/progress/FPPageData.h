#pragma once
#include <memory>
#include <vector>

#include "protocol/Ref.h"

class HeroData;

namespace msg {
struct SingleRecommendation;
}

// One entry of the page that tells how heroes could grow stronger.
struct FPPageData {
  int Index = 0;
  std::shared_ptr<HeroData> Data{};
  std::vector<msg::Ref<msg::SingleRecommendation>> RecommendationList{};
};

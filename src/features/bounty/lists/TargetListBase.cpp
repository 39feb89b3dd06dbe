#include "features/bounty/lists/TargetListBase.h"

#include "battle/results/PopIn.h"

static Routine OneByOne(std::vector<Handle<Node>> cards) {
  for (const auto& card : cards) {
    if (card) PopIn(*card);
    co_await Seconds(0.1f);
  }
}

void TargetListBase::BringIn(std::vector<Handle<Node>> cards) {
  coming.Stop();
  for (const auto& card : cards) card->SetActive(false);
  coming = Run(OneByOne(std::move(cards)));
}

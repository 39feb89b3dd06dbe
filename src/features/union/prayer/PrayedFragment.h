#pragma once
#include <cstdint>

struct TableItem;

// A fragment as prayers see it.
struct PrayedFragment {
  explicit PrayedFragment(int itemId);

  const TableItem* item;  // none: the client does not know it
  bool IsOfOwnHero() const;
  int64_t Owned() const;  // in all bags
};

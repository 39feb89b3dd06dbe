#pragma once

// How close a friend is, by the points that gifts, talks and voyages together have brought.
struct FriendlyLevel {
  int id = 0;            // from 1 on, as `TableFriendValue` counts them; 0: the table has none
  int from = 0, to = 0;  // the points that it lies between
  bool isLast = false;

  static FriendlyLevel Of(int points);
};

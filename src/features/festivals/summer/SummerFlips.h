#pragma once
#include "protocol/summer.h"
#include "tables/ItemStrings.h"

struct TableSummerActivityFlipRound;

// The game of cards as its page knows it: one board after the other, each with a prize for whoever turns all its cards.
// The records are those of the page that leads here, so what has changed is still known on the way back.
class SummerFlips {
 public:
  SummerFlips() { Enter(nullptr); }
  void Enter(const msg::Ref<msg::SCSummerActivityInfo>& info);

  const msg::SummerFlipInfo& State() const { return *activity->flip; }
  int ActivityId() const { return activity->actId; }
  int GroupId() const;
  const TableSummerActivityFlipRound* Round() const;  // of the board that lies there
  int CardCount() const;
  bool IsFlipped(int position) const { return PlaceOf(position) >= 0; }
  msg::Ref<msg::ItemBase> FaceOf(int position) const;  // what the card that was turned there shows

  bool IsOver() const;  // every card of every board is turned
  bool CanFlip() const { return State().leftTimes > 0 && !IsOver(); }

  void Flipped(int position, const msg::SCSummerFlipCard& reply);
  bool NextRound(const msg::SCSummerFlipCard& reply);  // false: there is none

 private:
  int PlaceOf(int position) const;  // among the cards that were turned
  msg::Ref<msg::SCSummerActivityInfo> activity;
  bool allRoundsFinished = false;  // the server has named no other board
};

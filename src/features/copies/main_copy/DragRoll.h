#pragma once
#include "features/copies/main_copy/OneChapterItemStatus.h"
#include "features/copies/main_copy/RollCellData.h"

// Chapters on a wheel of which the player sees the top. A drag turns it and a chapter then settles in the middle; code
// turns it to a chapter, and tells the page when it may be touched again.
class DragRoll : public Component {
 public:
  using Status = OneChapterItemStatus;

  Callback<void(RollCellData& cell, int page)> UpdateCell;  // fills it
  Callback<void(const Status& status)> SelectCell;          // that chapter is in the middle now
  Callback<void(RollCellData& cell)> EffectPlay;            // a chapter has been reached for the first time
  Callback<void(int page)> UpdateChapterTitle;
  Callback<Status(int page)> StatusOf;  // of a chapter that the player has turned to

  void CreateChilds(int pageNum);
  void RefreshChapterItem();
  void UpdateSelectInfoDirectore(const Status& status);
  void UpdateOneStatusByTween(Status status, bool playEffect) { Begin(TurnSmoothly(status, playEffect)); }
  void UpdateOneStatusByInteral(Status status, bool playEffect) { Begin(TurnWithASwing(status, playEffect)); }
  void ComeToRest();  // on the nearest chapter, which is then selected unless it is already
  int GetPageIndex() const;
  bool IsTurning() const { return !turning.Done(); }

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  void Begin(Routine turn);
  void Select(const Status& status);
  Routine TurnSmoothly(Status status, bool playEffect);
  Routine TurnWithASwing(Status status, bool playEffect);
  Routine Settle();
  Routine Approach(float goal, float speed);
  Routine Celebrate(int page);
  void TurnTo(float newPlace);
  void UpdateItemActive(int page);
  std::optional<float> PointerAt(const PointerEvent& event) const;

  Setting<float> radius{this, "radius", 1500.f}, cellAngle{this, "cellAngle", 8.5f};
  Setting<float> smooting{this, "smooting", 7.f};       // how quickly it comes nearer
  Setting<float> delayTween{this, "delayTween", 0.6f};  // times as quick where the player wants it
  Ui<Node> roteTrans{this, "roteTrans"};                // the wheel; it lies its radius below the middle
  Cell<RollCellData> item{this, "item"};

  int pageNum = 0, shownPage = -1;
  std::optional<int> selectedPage;
  float place = 0;                // the chapter in the middle; between two of them while it turns
  std::optional<float> dragFrom;  // where the pointer would be at the first chapter
  Running turning;
};
extern template ClassInfo& ClassInfo::Of<DragRoll>();

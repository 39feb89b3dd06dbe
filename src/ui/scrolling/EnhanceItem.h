#pragma once
#include "engine/text/Text.h"

class EnhanceScrollView;

// A card of an EnhanceScrollView, which places it and tells it when it stands in the centre.
class EnhanceItem : public Component {
 public:
  int CurveOffSetIndex() const { return curveOffSetIndex; }  // in the order of making
  void SetCurveOffSetIndex(int value) { curveOffSetIndex = value; }
  int RealIndex() const { return curRealIndex; }  // from the left
  void SetRealIndex(int value);
  int LogicIndex() const { return logicIndex; }  // what its page knows it by
  void SetLogicIndex(int value) { logicIndex = value; }
  float CenterOffSet() const { return dCurveCenterOffset; }
  float CenterAngleOffset() const { return dCurveCenterAngleOffset; }  // its place on the track at the value 0
  void SetCenterAngleOffset(float value) { dCurveCenterAngleOffset = value; }
  EnhanceScrollView* GetEnhanceScrollView();

  virtual void UpdateScrollViewItemsAngleZ(float angleZ);
  virtual void UpdateScrollViewItems(float xValue, float depthCurveValue, int depthFactor, int itemCount, float yValue,
                                     float scaleValue);
  virtual void OnClickEnhanceItem(bool isTween);  // asks to be centred
  virtual void ComeWhenClicked();                 // lets its button do that
  virtual void SetItemDepth(float /*depthCurveValue*/, int /*depthFactor*/, int /*itemCount*/) {}
  virtual void SetSelectState(bool /*isCenter*/) {}

  static void Blank(Node& node);

 private:
  Maybe<Text> realIndex{this, "realIndex"};
  Handle<EnhanceScrollView> scrollView;
  int curveOffSetIndex = 0, curRealIndex = 0, logicIndex = 0;
  float dCurveCenterOffset = 0, dCurveCenterAngleOffset = 0;
};
extern template ClassInfo& ClassInfo::Of<EnhanceItem>();

// Passes the drags on a card to its view.
class UDragEnhanceView : public Component {
 public:
  void SetScrollView(EnhanceScrollView& view);

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  Handle<EnhanceScrollView> scrollView;
};
extern template ClassInfo& ClassInfo::Of<UDragEnhanceView>();

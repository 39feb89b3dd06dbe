#pragma once
#include "engine/animation/Curve.h"
#include "engine/lists/RowFilling.h"
#include "ui/scrolling/EnhanceItem.h"

// A carousel: cards on a track, whose place, size, tilt and depth follow curves of one value. The card at 0.5 on the
// curves is the centre, and the chosen one.
//   Ui<EnhanceScrollView> bosses{this, "scrollView"};
//   bosses->Show(info.bosses, [](BossCard& card, const auto& boss) { card.name = boss->name; });
class EnhanceScrollView : public Component {
 public:
  enum class TrackType { Ellipse, Line, ParaCurve };
  enum class ArrangeType { CellWith, Average };
  enum class CenterType { ItemCenter, DisCenter };  // a card rests in the middle, or the gap beside it

  Setting<TrackType> trackShape{this, "trackShape"};
  Setting<ArrangeType> arrangeType{this, "arrangeType", ArrangeType::Average};
  Setting<CenterType> centerType{this, "centerType"};
  Setting<Curve> scaleCurve{this, "scaleCurve", Hump(0.55f)}, depthCurve{this, "depthCurve", Hump(0)};
  Setting<Curve> positionCurve{this, "positionCurve", Ramp(-0.5f, 0.5f)};  // as a part of the width
  Setting<Curve> angleCurve{this, "angleCurve", Ramp(0.25f, 1.25f)};       // on the ellipse, in turns
  Setting<Curve> itemAngleCure{this, "itemAngleCure", Ramp(0, 0)};         // the tilt on a line
  Setting<float> itemAngleFactor{this, "itemAngleFactor", 1.f};
  Setting<float> cellWidth{this, "cellWidth", 10.f};
  Setting<float> lineFixedTotalHorizonnalWidth{this, "lineFixedTotalHorizonnalWidth", 502.99f};
  Setting<float> yFixedPositionValue{this, "yFixedPositionValue", 46.f};
  Setting<float> Ellipse_r{this, "Ellipse_r", 90.f}, Ellipse_R{this, "Ellipse_R", 150.f};  // up, and across
  Maybe<Node> Ellipse_centerPoint{this, "Ellipse_centerPoint"};
  Setting<float> ParaCurve_p{this, "ParaCurve_p", 740.1f}, ParaCurve_x_offset{this, "ParaCurve_x_offset", -250.f};
  Setting<int> depthFactor{this, "depthFactor", 5};
  Setting<float> factor{this, "factor", 0.001f};  // of the value, for a pixel that is dragged

  Setting<int> allItemCount{this, "allItemCount"};
  Callback<void(EnhanceItem&, int)> CreateAction;   // for each new card
  Callback<void(EnhanceItem&)> ScaleTweenCallback;  // for each card, by `SetStartIndex`
  Handle<EnhanceItem> curCenterItem, preCenterItem;

  // A card for each item, each with its index as its `LogicIndex`. They are stacked by depth and come when clicked.
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill, int startIndex = 0) {
    Show(RowFilling::Of(items, std::move(fill)), startIndex);
  }
  // The class of cards, for views whose template has none.
  template <std::derived_from<EnhanceItem> Card>
  void CardsAre() {
    cardClass = &ClassInfo::Of<Card>();
  }

  void InitEllipseModelData();  // `allItemCount` new cards
  void SetStartIndex(int targetIndex);
  void SetRValue(float r, float R);
  void Close();

  const std::vector<Handle<EnhanceItem>>& Items() const { return listEnhanceItems; }
  int GetCurItemIndex() const { return curCenterItem ? curCenterItem->LogicIndex() : 0; }
  EnhanceItem* GetCurEnhanceItem() const { return curCenterItem; }
  void ResetCurItem() { curCenterItem = nullptr; }
  bool CanChangeItem() const { return canChangeItem; }
  float Value() const { return curHorizontalValue; }                // where it stands or is going
  int Identity() const { return static_cast<int>(node.Serial()); }  // by which a drag's event names its view

  void SetHorizontalTargetItemIndex(EnhanceItem& card, bool isTween);
  void OnBtnRightClick() { CenterNeighbour(1); }
  void OnBtnLeftClick() { CenterNeighbour(-1); }
  bool IsDragged() const { return isDragged; }  // a drag that ends on its own card is no click
  void OnDragEnhanceViewBegin(Vec2 delta);
  void OnDragEnhanceViewMove(Vec2 delta);
  void OnDragEnhanceViewEnd();

  void LerpTweenToTarget(float origin, float target, bool needTween);
  void DisableLerpTween();  // stops it where it is
  void UpdateToTargetDirect(float origin, float target);
  void UpdateShapeScrollView(float value);

  void OnFrame() override;
  static void Blank(Node& node);

 private:
  static constexpr float stepSeconds = 0.2f;
  static Curve Hump(float ends);
  static Curve Ramp(float from, float to);

  void Show(RowFilling cards, int startIndex);
  Node& CardTemplate();
  int Count() const { return static_cast<int>(listEnhanceItems.size()); }
  Vec2 PlaceAt(float t) const;
  void StackByDepth(float value);
  void SortEnhanceItem();
  void Choose(EnhanceItem& card);
  void CenterNeighbour(int side);
  int StepsTo(const EnhanceItem& card) const;
  float Centre() const { return curHorizontalValue < 0 ? -0.5f : 0.5f; }
  float GetTargetValue(const EnhanceItem& card, float centre) const;
  float TweenedValue() const;
  void OnTweenOver();

  Maybe<Node> item{this, "item"};
  ClassInfo* cardClass = nullptr;
  bool stacksCards = false;  // else that is left to each card
  std::vector<Handle<EnhanceItem>> listEnhanceItems, listSortedItems;
  float dEllipseFactor = 0;  // from one card to the next, on the curves
  float totalHorizontalWidth = 500;

  float originHorizontalValue = 0.1f, curHorizontalValue = 0.5f;
  Setting<float> lerpDuration{this, "lerpDuration", stepSeconds};
  float mCurrentDuration = 0;
  bool enableLerpTween = true, canChangeItem = true, isClick = false, isDragged = false;
};
extern template ClassInfo& ClassInfo::Of<EnhanceScrollView>();

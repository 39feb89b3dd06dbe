#pragma once
#include "engine/layout/LayoutSource.h"
#include "engine/lists/ScrollMotion.h"
#include "engine/widgets/Slider.h"

// Shows a part of its content, which is dragged, thrown and wheeled about.
class ScrollView : public Component {
 public:
  enum class Movement { Free, Elastic, Clamped };

  Event<Vec2> onChange{this, "onChange"};  // the position, once a frame
  Event<Vec2>& MainEvent() { return onChange; }
  Callbacks<> onMoved;  // before onChange and in each frame: for those who keep only what is in view

  Rect& Content();  // made blank where the template has none
  void SetContent(Rect& value) { content = &value; }
  Rect& Viewport() const;  // its own rectangle, if it has no other
  void SetViewport(Rect& value) { viewport = &value; }

  bool Horizontal() const { return horizontal; }
  void SetHorizontal(bool value) { horizontal = value; }
  bool Vertical() const { return vertical; }
  void SetVertical(bool value) { vertical = value; }
  Movement GetMovement() const { return movement; }
  void SetMovement(Movement value) { movement = value; }
  void SetInertia(bool value) { inertia = value; }

  Scrollbar* Bar(Axis axis) const { return axis == Axis::Horizontal ? horizontalBar : verticalBar; }
  void SetBar(Axis axis, Scrollbar* value);

  // x: 0 left, 1 right; y: 1 top, 0 bottom.
  virtual Vec2 Position();
  virtual void SetPosition(Axis axis, float value);
  void SetPosition(Vec2 value);

  const Vec2& Velocity() const { return velocity; }  // units a second
  void SetVelocity(Vec2 value) { velocity = value; }
  void StopMovement() { velocity = {}; }
  bool IsDragging() const { return dragging; }

  // Cells that take drags themselves pass them on here.
  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnScroll(PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLateFrame() override;

  static void Blank(Node& node);
  static void BlankAcross(Node& node);  // its content is a row

 protected:
  // Called after each move and in each frame: lists that keep only the rows in view change them here.
  virtual void UpdateItems() { onMoved(); }
  virtual Vec2 Line() { return {}; }            // what it settles on multiples of, if not 0
  virtual float PartHeld() const { return 1; }  // of the whole list, by the content
  virtual ScrollPace Pace() const { return {movement == Movement::Elastic, inertia, elasticity, slowdown}; }
  Setting<float> rubberScale{this, "rubberScale", 1.f};  // how stiff it is beyond its ends

  Area ViewArea() const { return Viewport().Area(); }
  Area ContentBox();   // seen from the viewport
  Area ContentArea();  // the same, and at least as large as the view
  virtual void MoveTo(Vec2 anchored);
  void ShowBars();
  void Shift(Vec2 by);  // moves the content unnoticed: a drag goes on from there

 private:
  Vec2 ToGo(Vec2 delta = {});
  void Step(float dt);
  void Report();
  void FollowBar(Axis axis, float value);
  void MoveHorizontally(float value) { FollowBar(Axis::Horizontal, value); }
  void MoveVertically(float value) { FollowBar(Axis::Vertical, value); }

  Maybe<Rect> content{this, "content"}, viewport{this, "viewport"};
  Maybe<Scrollbar> horizontalBar{this, "horizontalBar"}, verticalBar{this, "verticalBar"};
  Setting<bool> horizontal{this, "horizontal", true}, vertical{this, "vertical", true};
  Setting<Movement> movement{this, "movement", Movement::Elastic};
  Setting<bool> inertia{this, "inertia", true};
  Setting<float> elasticity{this, "elasticity", 0.1f}, slowdown{this, "slowdown", 0.135f};
  Setting<float> wheelStep{this, "wheelStep", 40.f};

  Vec2 velocity;
  bool dragging = false, showsBars = false;
  Vec2 dragFrom, contentFrom;
  struct Place {
    Area view, content;
    Vec2 at;
    bool operator==(const Place&) const = default;
  } reported;
};
extern template ClassInfo& ClassInfo::Of<ScrollView>();

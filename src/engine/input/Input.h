#pragma once
#include "base/Callbacks.h"
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Calls.h"

class Canvas;

enum class Key : int {
  None,
  Back,
  Enter,
  Escape,
  Tab,
  Space,
  Backspace,
  Left,
  Right,
  Up,
  Down,
  Shift,
  Control,
  Alt,
  Delete,
  Home,
  End,
  F1,
  F2,
  F3,
  F4,
  F5,
  F6,
  F7,
  F8,
  F9,
  F10,
  F11,
  F12,
  Menu,
  Letter = 64  // Letter + (c - 'a'); digits stand at '0' + 128
};

struct TouchPoint {
  enum class Phase { Began, Moved, Resting, Ended, Cancelled };
  int id = 0;
  Vec2 position;
  Phase phase = Phase::Began;
};

// Turns what the player does into calls on components. A window or a test feeds it; each event is dealt with in the
// frame's input step, or at once by `Process`.
class Input {
 public:
  Input();

  void Move(Vec2 position, int pointerId = -1);
  void Down(Vec2 position, int pointerId = -1, int button = 0);
  void Up(Vec2 position, int pointerId = -1, int button = 0);
  void Cancel(int pointerId);
  void Wheel(Vec2 position, Vec2 notches);
  void KeyDown(Key key);
  void KeyUp(Key key);
  void Type(std::string text);
  void Process();

  // What is so now.
  Vec2 Pointer() const { return pointer; }
  bool Held(int button = 0) const { return held[button]; }
  const std::vector<TouchPoint>& Touches() const { return touches; }
  bool IsDown(Key key) const { return keys.contains(key); }
  bool WentDown(Key key) const { return pressed.contains(key); }  // in this frame
  bool WentUp(Key key) const { return released.contains(key); }
  bool OverUi(int pointerId = -1) const;
  Vec3 acceleration;  // as the device reports it

  Node* Selected() const { return selected; }
  void Select(Node* node);

  Callbacks<std::string> onText;  // what is typed while no field has the focus goes nowhere

 private:
  struct Gesture {
    PointerEvent event;
    std::vector<Handle<Node>> hovered;
    Handle<Node> hit;
    bool down = false, mayClick = false;
  };
  void Queue(std::function<void()> event) { queue.push_back(std::move(event)); }
  Gesture& At(int pointerId, Vec2 position);
  void Hover(Gesture& gesture, Node* hit);
  void LetGo(Gesture& gesture);
  void Press(Gesture& gesture);
  void Drag(Gesture& gesture);
  void Release(Gesture& gesture, bool cancelled);
  static void EndDrag(PointerEvent& event);
  void Track(int pointerId, Vec2 position, TouchPoint::Phase phase);
  void TellSelected(Call call, PointerEvent& event);

  std::vector<std::function<void()>> queue;
  std::map<int, Gesture> gestures;
  std::vector<TouchPoint> touches;
  std::set<Key> keys, pressed, released;
  std::array<bool, 8> held{};
  Vec2 pointer;
  Handle<Node> selected;
};

// All that lies under a point of the screen and takes pointers, the foremost first.
std::vector<UiHit> HitAll(Vec2 point);
std::vector<UiHit> HitAll(Vec2 point, const Canvas& canvas);

// Makes a call on the components that override it, of the first node from `from` upward that has an active one.
// Answers that node.
Node* Deliver(Node* from, Call call, PointerEvent& event);
Node* FindReceiver(Node* from, Call call);

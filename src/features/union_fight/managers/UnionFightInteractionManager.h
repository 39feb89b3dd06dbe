#pragma once
#include "framework/core/Singleton_Enjin.h"

class UFEventPanal;

// A tap on things of the sea fight. Who deals with it discards it, and nobody else hears of it.
class UFEvent {
 public:
  bool Discarded() const { return discarded; }
  void Discard() { discarded = true; }

 private:
  bool discarded = false;
};
class UFClickEvent : public UFEvent {};

struct UFEventHandlerPriority {
  enum : int { PRIORITY_DEFAULT = 0, PRIORITY_FORTRESS = 1000 };
};

// What components on colliders implement to be tapped. Of those under the finger the highest priority hears first.
class IUFClickHandler {
 public:
  virtual ~IUFClickHandler() = default;
  virtual int UFHandlerPriority() const { return UFEventHandlerPriority::PRIORITY_DEFAULT; }
  virtual void HandleUFClickEvent(UFClickEvent& event) = 0;
};

// Finds out what the player taps in the sea fight.
class UnionFightInteractionManager : public Singleton_Enjin<UnionFightInteractionManager> {
 public:
  bool EnableInteraction = false, EnableClickObj = false;

  void Init();
  void UnInit();
  bool Inited() const { return panel; }
  bool CheckClickObj(Vec2 clickPos) const;  // whether anything was tapped

 private:
  Handle<UFEventPanal> panel;
};

#pragma once
#include "engine/templates/Ui.h"
#include "render/triggers/ArtEventBase.h"

// A volume that runs events as the player's own character enters, stays and leaves. What still waits for its delay is
// dropped when the player crosses the edge again.
class ArtTriggerBase : public Component {
 public:
  enum class TriggerType { Loop, ByTime };
  using Events = std::vector<std::shared_ptr<ArtEventBase>>;

  Setting<TriggerType> Type{this, "Type"};
  Setting<int> ExistTimes{this, "ExistTimes", 1};  // the exits that one of type ByTime serves
  int StayObjectCount = 0;
  Events EnterEventQueue, StayEventQueue, ExitEventQueue;

  void OnTriggerEnter(Collider& other) override;
  void OnTriggerStay(Collider& other) override;
  void OnTriggerLeave(Collider& other) override;
  void OnFrame() override;
  void OnDestroy() override;

 protected:
  virtual void OnPlayerEnter(Collider& other);
  virtual void OnPlayerStay(Collider& other);
  virtual void OnPlayerExit(Collider& other);

 private:
  void CleanUp();
  void Begin(const Events& events, Collider& other);
  void ExcuteDelayEvent(float referenceTimer);

  Events m_DelayQueue;
  Handle<Collider> m_CachedOther, m_triggeredObject;  // who crossed last; who is inside
  bool m_hasEntered = false, m_hasLeaved = false;
  float m_EnterTimer = 0, m_LeaveTimer = 0;
};

/*
 * Runs queues of events when the player's collider enters, stays in or leaves the trigger; other
 * colliders are ignored. Enter and exit go through Begin, which runs events without a delay at
 * once and puts the others in m_DelayQueue, where OnFrame runs them when their time has come. Each
 * enter and each leave calls CleanUp first, so timers and waiting events belong to the latest
 * crossing only.
 */
#include "render/triggers/ArtTriggerBase.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/space/Collider.h"
#include "render/triggers/CameraTrigger.h"

void ArtTriggerBase::OnTriggerEnter(Collider& other) {
  if (!HostPlayerOf(other)) return;
  CleanUp();
  m_triggeredObject = other;
  OnPlayerEnter(other);
}

void ArtTriggerBase::OnTriggerStay(Collider& other) {
  if (HostPlayerOf(other)) OnPlayerStay(other);
}

void ArtTriggerBase::OnTriggerLeave(Collider& other) {
  if (!HostPlayerOf(other)) return;
  // Delayed enter events that still wait are dropped here: one with a DelayTime of 5 never runs if
  // the player leaves after 3 seconds.
  CleanUp();
  OnPlayerExit(other);
}

void ArtTriggerBase::OnPlayerEnter(Collider& other) {
  m_hasEntered = true;
  ++StayObjectCount;
  Begin(EnterEventQueue, other);
}

void ArtTriggerBase::OnPlayerStay(Collider& other) {
  for (const auto& event : StayEventQueue) {
    // m_EnterTimer grows in OnFrame and the comparison is strict, so even an event without a delay
    // gets its first update only after a frame has passed.
    if (event->DelayTime < m_EnterTimer) event->OnUpdateEvent(&other);
  }
}

void ArtTriggerBase::OnPlayerExit(Collider& other) {
  m_hasLeaved = true;
  --StayObjectCount;
  Begin(ExitEventQueue, other);
  // Only ByTime triggers count down, once for each exit: with ExistTimes at 2, the first exit
  // leaves 1 and the second destroys the node.
  if (Type != TriggerType::ByTime || --ExistTimes.Change() > 0) return;
  Log::Info("触发器失效 剩余次数为0");
  Destroy(&node);
}

void ArtTriggerBase::Begin(const Events& events, Collider& other) {
  m_CachedOther = other;
  for (const auto& event : events) {
    event->OnStayObjectCountRefresh(StayObjectCount);
    if (event->DelayTime != 0) {
      m_DelayQueue.push_back(event);
    } else {
      event->OnEvent(&other);
    }
  }
}

void ArtTriggerBase::OnFrame() {
  // At most one of the two timers runs, since CleanUp clears both flags before enter or leave sets
  // its own.
  if (m_hasEntered) ExcuteDelayEvent(m_EnterTimer += TheClock().delta);
  if (m_hasLeaved) ExcuteDelayEvent(m_LeaveTimer += TheClock().delta);
}

// They leave the queue first, so that one that fails does not run again in every frame.
void ArtTriggerBase::ExcuteDelayEvent(float referenceTimer) {
  const auto isDue = [=](const auto& event) { return event->DelayTime < referenceTimer; };
  Events due;
  std::ranges::copy_if(m_DelayQueue, std::back_inserter(due), isDue);
  std::erase_if(m_DelayQueue, isDue);
  for (const auto& event : due) event->OnEvent(m_CachedOther);
}

void ArtTriggerBase::OnDestroy() {
  for (const Events* queue : {&StayEventQueue, &EnterEventQueue, &ExitEventQueue}) {
    for (const auto& event : *queue) event->OnDestroy(m_triggeredObject);
  }
  CleanUp();
}

void ArtTriggerBase::CleanUp() {
  // Emptied on leaving too, so OnDestroy hands the events a collider only while the player is
  // inside.
  m_triggeredObject = nullptr;
  m_EnterTimer = m_LeaveTimer = 0;
  m_hasEntered = m_hasLeaved = false;
  m_DelayQueue.clear();
}

#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"

template <class T>
class StageManager;

// One of the client's large phases. Its two checks may hold up a switch for as many frames as it needs.
template <class T>
class StageBase : public Object, public Hearing {
 public:
  StageManager<T>* Manager() const { return manager; }
  void SetManager(StageManager<T>* value) { manager = value; }
  T Type() const { return stageType; }
  void SetType(T value) { stageType = value; }
  Scope& Lasting() { return lasting; }  // ends when the stage is left

  virtual void OnInit() = 0;
  virtual void OnPreEnter() {}
  virtual bool CheckCanEnter() { return true; }
  virtual void OnEnter() = 0;
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnFixedUpdate() {}
  virtual void OnPreLeave() {}
  virtual bool CheckCanLeave() { return true; }
  virtual void OnLeave() = 0;
  virtual void OnDestroy() {}

 protected:
  StageBase() = default;
  StageManager<T>* manager = nullptr;
  T stageType{};

 private:
  Scope lasting;
};

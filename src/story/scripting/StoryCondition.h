#pragma once
#include "base/Callback.h"
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"

// What a story waits for. It listens until it is met, and reports that once.
class StoryCondition : public Object, public Hearing {
 public:
  using Reached = Callback<void(StoryCondition& condition)>;

  void SetConditionReachedCallback(Reached callback);  // and listens anew
  void Release() { lasting.End(); }
  Scope& Lasting() { return lasting; }

 protected:
  virtual void Listen() = 0;
  void Report();

 private:
  Reached reached;
  Scope lasting;
};

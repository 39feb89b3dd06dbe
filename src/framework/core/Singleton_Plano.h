#pragma once
#include "base/Errors.h"
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"
#include "base/The.h"

// The base of managers and holders of data that exist once: `class TimerManager : public
// Singleton_Plano<TimerManager>`.
template <class T>
class Singleton_Plano : public Object, public Hearing {
 public:
  static T& Instance() { return The<T>(); }

  // What the manager hears; it ends this itself where its work ends before the run does.
  Scope& Lasting() { return lasting; }

 protected:
  Singleton_Plano() {
    if (IfMade<T>()) throw InvalidOperation("Can't create singleton instance more than once.");
  }

 private:
  Scope lasting;
};

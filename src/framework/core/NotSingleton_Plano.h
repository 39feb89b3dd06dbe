#pragma once
#include "base/Errors.h"
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"
#include "base/The.h"

// The base of a holder of data that exists twice, and never a third time.
template <class T>
class NotSingleton_Plano : public Object, public Hearing {
 public:
  static T& Instance() { return The<Numbered<1>>().one; }
  static T& Instance2() { return The<Numbered<2>>().one; }

  Scope& Lasting() { return lasting; }

 protected:
  NotSingleton_Plano() {
    if (!std::exchange(allowed, false)) throw InvalidOperation("Can't create singleton instance in this way");
  }

 private:
  static inline thread_local bool allowed = false;

  template <int Number>
  struct Numbered {
    struct Permit {
      Permit() { allowed = true; }
    } permit;
    T one;
  };

  Scope lasting;
};

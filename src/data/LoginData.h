#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"
#include "base/The.h"

// A holder of what the server told of one login. It hears messages and events from the login on, and forgets with it.
// Each enters itself in its source file, so nobody needs a list of all:
//   static const LoginDataEntry<MailData> entry;
class LoginData : public Object, public Hearing {
 public:
  virtual void Listen() {}  // what `On` registers here ends by itself
  virtual void Reset() {}
  Scope& Lasting() { return session; }

  static void BeginSession();
  static void StopListening();
  static void EndSession();  // and every holder forgets; those of a lower order begin first and forget last

 protected:
  template <class T>
  friend class LoginDataEntry;
  static void Enter(int order, LoginData& (*holder)());

 private:
  Scope session;
};

template <class T>
class LoginDataEntry {
 public:
  explicit LoginDataEntry(int order = 100) {
    LoginData::Enter(order, []() -> LoginData& { return The<T>(); });
  }
};

// The one holder of a kind: Data<MailData>().unread
template <class T>
T& Data() {
  return The<T>();
}

#pragma once
#include "base/Callback.h"
#include "base/Hearing.h"
#include "base/Scope.h"
#include "network/session/Outcome.h"

// How features speak with the game server:
//   On(&MailPage::Show);                  // hears every message that the argument names (base/Hearing.h)
//   Ask(msg::CSMails{.page = 2});         // a mask holds the player back until the reply has come
//   auto mails = co_await Ask(msg::CSMails{});  // the same, and the reply: none if refused, or the line is lost
//   Tell(msg::CSFront{.isFront = true});  // expects no reply

// A reply on its way.
template <msg::Type R>
class [[maybe_unused]] Reply {
 public:
  explicit Reply(std::shared_ptr<const Outcome> outcome) : outcome(std::move(outcome)) {}
  bool IsSent() const { return outcome != nullptr; }
  bool Done() const { return !outcome || outcome->done; }
  msg::Ref<R> Take() const { return outcome ? outcome->reply.template Share<R>() : nullptr; }

 private:
  std::shared_ptr<const Outcome> outcome;
};

namespace talk {
std::shared_ptr<const Outcome> Ask(Message request, int replyId);
void Hear(Scope& scope, int id, Callback<void(const Message&)> handler);

// The message that an operation or a lambda takes.
template <class F>
struct Heard : Heard<decltype(&F::operator())> {};
template <class C, msg::Type M>
struct Heard<void (C::*)(const M&)> {
  using Type = M;
};
template <class C, msg::Type M>
struct Heard<void (C::*)(const M&) const> {
  using Type = M;
};
}

void Tell(const Message& message);

template <msg::Request R>
Reply<typename R::Reply> Ask(R request) {
  return Reply<typename R::Reply>(talk::Ask(std::move(request), R::Reply::Id));
}

// For the few requests that one of several messages answers.
template <msg::Type Answer, msg::Type R>
  requires(!std::same_as<Answer, R>)
Reply<Answer> Ask(R request) {
  return Reply<Answer>(talk::Ask(std::move(request), Answer::Id));
}

// As `On(operation)`, but for as long as another scope lasts.
template <class Owner, class Operation, msg::Type M = typename talk::Heard<Operation>::Type>
void HearWithin(Scope& scope, Owner& owner, Operation operation) {
  Owner* self = &owner;
  talk::Hear(scope, M::Id, [=](const Message& message) {
    if (const M* heard = message.As<M>()) {
      if constexpr (std::is_member_function_pointer_v<Operation>) {
        (self->*operation)(*heard);
      } else {
        operation(*heard);
      }
    }
  });
}

// What `On(operation)` means.
template <class Owner, class Operation>
  requires requires { typename talk::Heard<Operation>::Type; }
void Hear(Owner& owner, Operation operation) {
  HearWithin(owner.Lasting(), owner, operation);
}

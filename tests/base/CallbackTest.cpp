#include "base/Callbacks.h"
#include "base/Scope.h"

#include <gtest/gtest.h>

namespace {
struct Listener : Object {
  int sum = 0;
  void Hear(int value) { sum += value; }
  void HearNothing() { ++sum; }
  int Answer() const { return 7; }
};
}

TEST(Handle, ReadsAsNoneOnceTheObjectIsGone) {
  auto listener = std::make_unique<Listener>();
  Handle<Listener> handle(*listener);
  Handle<Object> base = handle;
  EXPECT_EQ(handle->Answer(), 7);
  listener = std::make_unique<Listener>();  // may well take the old one's place
  EXPECT_FALSE(handle);
  EXPECT_FALSE(base);
  EXPECT_TRUE(handle != Handle<Listener>(*listener));
  EXPECT_THROW(handle->Answer(), Gone);
}

TEST(Callback, ComparesByObjectAndOperation) {
  Listener one, two;
  using Call = Callback<void(int)>;
  EXPECT_TRUE(Call(&one, &Listener::Hear) == Bind<&Listener::Hear>(&one));
  EXPECT_FALSE(Call(&one, &Listener::Hear) == Call(&two, &Listener::Hear));
  EXPECT_FALSE(Call(&one, &Listener::Hear) == Call(&one, &Listener::HearNothing));
  const Call own = [](int) {};
  const Call copy = own;
  EXPECT_TRUE(copy == own);
  EXPECT_FALSE(own == Call([](int) {}));
}

TEST(Callback, DoesNothingOnceItsObjectIsGone) {
  auto listener = std::make_unique<Listener>();
  auto answer = Bind<&Listener::Answer>(listener.get());
  EXPECT_EQ(answer(), 7);
  listener.reset();
  EXPECT_EQ(answer(), 0);
}

TEST(Callbacks, WhoIsTakenOffMeanwhileHearsNothingMore) {
  Callbacks<int> list;
  auto early = std::make_unique<Listener>();
  Listener late, added;
  list.Add([&](int) {
    list.Remove(Callbacks<int>::Entry(&late, &Listener::Hear));
    list.Add(Callbacks<int>::Entry(&added, &Listener::Hear));
    early.reset();
  });
  list.Add({early.get(), &Listener::Hear});
  list.Add({&late, &Listener::HearNothing});
  list.Add({&late, &Listener::Hear});
  list(5);
  EXPECT_EQ(late.sum, 1);  // of both only the one that stayed
  EXPECT_EQ(added.sum, 0);
  list(5);
  EXPECT_EQ(late.sum, 2);
  EXPECT_EQ(added.sum, 5);
}

TEST(Callbacks, HoweverManyAreTakenOffMeanwhileNoneOfThemHearsMore) {
  Callbacks<int> list;
  Listener one, two, twice, inner;
  const auto of = [](Listener& listener) { return Callbacks<int>::Entry(&listener, &Listener::Hear); };
  list.Add([&](int value) {
    if (value == 1) return;  // the call within the call
    list.Remove(of(one));
    list.Add(of(inner));
    list(1);
    list.Remove(of(two));
    list.Add(of(twice));
    list.Remove(of(twice));  // the one that was just added
    list.Remove(of(inner));
  });
  for (Listener* listener : {&one, &two, &twice}) list.Add(of(*listener));
  list(5);
  EXPECT_EQ(one.sum, 0);
  EXPECT_EQ(two.sum, 1);
  EXPECT_EQ(twice.sum, 6);
  EXPECT_EQ(inner.sum, 1);
}

TEST(Scope, UndoesEachOnceLastFirst) {
  std::string order;
  Scope scope;
  scope.Add([&] { order += 'a'; });
  scope.Add([&] { order += 'b'; });
  scope.End();
  scope.End();
  EXPECT_EQ(order, "ba");
}

#pragma once
#include "engine/templates/Field.h"

// What the player has chosen by other means than a tab, a toggle, a drop-down or a slider. A page that comes back after
// a fight, or from another page, has it again (`PageView`); who opens it anew finds it as it opens.
//   KeptChoice<int> pool{this, &TreasurePage::ShowPool};
//   KeptCount<int> count{this, &TreasurePage::ShowCount, 1};   the operation is called as by the player, and sets it
// A count belongs to what is chosen. So it comes after all choices, and not where one of them is gone.
struct KeptField : Field {
  using Value = std::variant<int64_t, float, std::string>;
  bool isCount = false;
  virtual Value ValueIn(const Component& owner) const = 0;
  virtual void Choose(Component& owner, const Value& value) const = 0;
  void Copy(Component&, const Component&, const Twins&) const override {}
};

template <class T, bool isCount>
class KeptValue {
 public:
  template <class C, class Owner, class Wanted>
  KeptValue(C* owner, void (Owner::*choose)(Wanted), T value = {}) : value(std::move(value)) {
    const auto make = [](const void* details) -> std::unique_ptr<Field> {
      auto part = std::make_unique<Part>();
      part->isCount = isCount;
      part->choose = [choose = *static_cast<void (Owner::* const*)(Wanted)>(details)](Component& owner, const T& left) {
        (static_cast<C&>(owner).*choose)(static_cast<std::remove_cvref_t<Wanted>>(left));
      };
      return part;
    };
    DeclareField(owner, this, "", make, &choose);
  }
  KeptValue(const KeptValue&) = delete;
  KeptValue& operator=(T wanted) {
    value = std::move(wanted);
    return *this;
  }
  operator const T&() const { return value; }
  const T& operator*() const { return value; }
  const T* operator->() const { return &value; }

 private:
  using Stored = std::conditional_t<std::same_as<T, std::string>, std::string, int64_t>;
  struct Part : KeptField {
    std::function<void(Component&, const T&)> choose;
    Value ValueIn(const Component& owner) const override {
      return static_cast<Stored>(this->template In<KeptValue>(owner).value);
    }
    void Choose(Component& owner, const Value& left) const override {
      choose(owner, static_cast<T>(std::get<Stored>(left)));
    }
  };
  T value;
};

template <class T>
using KeptChoice = KeptValue<T, false>;
template <class T>
using KeptCount = KeptValue<T, true>;

#pragma once
#include "engine/widgets/Toggle.h"

// A row of toggles or buttons. The one that is switched on or pressed calls the operation with its number, from `first`
// on:
//   Choices<Toggle> tabs{this, "tabs", 3, &MailPage::ShowTab};  // void ShowTab(int tab), or of an enumeration
template <class T>
class Choices : public UiList<T> {
 public:
  template <class C, class Op>
  Choices(C* owner, const char* name, int count, Op operation, int first = 0) : UiList<T>(owner, name, count) {
    const std::pair choice{operation, first};
    const auto make = [](const void* details) -> std::unique_ptr<Field> {
      const auto& [operation, first] = *static_cast<const std::pair<Op, int>*>(details);
      auto connection = std::make_unique<Connection>();
      connection->choose = [operation, first](Component& owner, int place) {
        std::invoke(operation, static_cast<C&>(owner), Number{first + place});
      };
      return connection;
    };
    DeclareField(owner, this, "", make, &choice);
  }

 private:
  struct Number {
    int value;
    template <class E>
    operator E() const {
      return static_cast<E>(value);
    }
  };
  struct Connection : Field {
    std::function<void(Component&, int)> choose;
    void Bind(Component& owner) const override {
      const auto& row = this->template In<Choices>(owner);
      for (int i = 0; i < row.Count(); ++i) {
        row[i].MainEvent().Add([this, &owner, i](auto... isOn) {
          if ((isOn && ...)) choose(owner, i);
        });
      }
    }
    void Copy(Component&, const Component&, const Twins&) const override {}
  };
};

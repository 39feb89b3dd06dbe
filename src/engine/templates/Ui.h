#pragma once
#include "engine/templates/Assign.h"
#include "engine/templates/Field.h"

namespace detail {
// Answers the T on the part called `name`. A missing one is made blank, if `make`.
template <class T>
T* PartOf(Component& owner, std::string_view name, bool make) {
  Node* node = FindPart(owner.node, name);
  const bool isNew = !node;
  if (isNew) {
    if (!make) return nullptr;
    node = &MakePart(owner.node, name);
  }
  if constexpr (std::same_as<T, Node>) {
    return node;
  } else {
    if (T* found = node->Get<T>()) return found;
    if (!make) return nullptr;
    if (isNew && ClassInfo::Of<T>().blank) ClassInfo::Of<T>().blank(*node);
    return &node->GetOrAdd<T>();
  }
}

// The function may take the index as well.
template <class F, class Part, class Item>
void FillPart(F& fill, Part& part, Item& item, size_t index) {
  if constexpr (std::invocable<F&, Part&, Item&, int>) {
    fill(part, item, static_cast<int>(index));
  } else {
    fill(part, item);
  }
}

inline Node& NodeOfPart(Node& part) { return part; }
inline Node& NodeOfPart(Component& part) { return part.node; }

// Finds its part at the first use, so that a component can be filled before it was ever shown.
template <class T>
struct PartHandle {
  explicit PartHandle(Component* owner) : owner(owner) {}

  T* Get() const { return Bound().Get(); }
  T& operator*() const { return *Bound(); }
  T* operator->() const { return &*Bound(); }
  operator T*() const { return Get(); }
  operator Handle<T>() const { return Bound(); }
  explicit operator bool() const { return Get(); }
  void SetActive(bool value) const {  // its node, if it has one
    if (T* part = Get()) NodeOfPart(*part).SetActive(value);
  }

  Handle<T> target;

 private:
  const Handle<T>& Bound() const {
    if (target.Serial() == 0) BindFields(*owner);
    return target;
  }
  Component* owner;
};

// What a declared member is. A widget may give it operations of its own.
template <class T>
struct Reference : PartHandle<T> {
  using PartHandle<T>::PartHandle;
};

template <class T>
struct ReferenceField : Field {
  void Copy(Component& to, const Component& from, const Twins& twins) const override {
    In<Reference<T>>(to).target = twins.Of(In<Reference<T>>(from).target);
  }
  void Read(Component& owner, const form::Value& value, const form::Place& place) const override {
    In<Reference<T>>(owner).target = form::Refer<T>(value, place);
  }
};
}

// A widget or component below this one, by name or path. Made blank where the template has none.
//   Ui<Text> title{this, "title"};                        `title = "..."` sets its main value
//   Ui<Button> ok{this, "Btns/BtnOK", &Page::Confirm};    the widget's main event calls the operation
template <class T>
class Ui : public detail::Reference<T> {
 public:
  template <class C>
  Ui(C* owner, const char* name) : detail::Reference<T>(owner) {
    DeclareField(owner, this, name, [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }

  template <class C, class Op>
    requires std::is_member_function_pointer_v<Op>
  Ui(C* owner, const char* name, Op operation) : detail::Reference<T>(owner) {
    const auto make = [](const void* details) -> std::unique_ptr<Field> {
      auto part = std::make_unique<Part>();
      part->connect = [operation = *static_cast<const Op*>(details)](Component& owner, T& widget) {
        widget.MainEvent().Add({static_cast<C*>(&owner), operation});
      };
      return part;
    };
    DeclareField(owner, this, name, make, &operation);
  }

  Ui(const Ui&) = delete;
  Ui& operator=(const Ui&) = delete;
  template <class V>
  Ui& operator=(V&& value) {
    (*this)->SetMain(std::forward<V>(value));
    return *this;
  }

 private:
  struct Part : detail::ReferenceField<T> {
    std::function<void(Component&, T&)> connect;
    Field::Holding Held() const override { return Field::Holding::Of<T>(Field::Holding::Kind::One); }
    void Bind(Component& owner) const override {
      auto& reference = this->template In<detail::Reference<T>>(owner);
      if (!reference.target) reference.target = detail::PartOf<T>(owner, this->name, true);
      if (connect) connect(owner, *reference.target);
    }
  };
};

// None if the template lacks it.
template <class T>
class Maybe : public detail::Reference<T> {
 public:
  template <class C>
  Maybe(C* owner, const char* name) : detail::Reference<T>(owner) {
    DeclareField(owner, this, name, [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }
  Maybe(const Maybe&) = delete;
  Maybe& operator=(const Maybe&) = delete;
  Maybe& operator=(T* value) {
    this->target = value;
    return *this;
  }

 private:
  struct Part : detail::ReferenceField<T> {
    Field::Holding Held() const override { return Field::Holding::Of<T>(Field::Holding::Kind::Optional); }
    void Bind(Component& owner) const override {
      auto& reference = this->template In<detail::Reference<T>>(owner);
      if (!reference.target) reference.target = detail::PartOf<T>(owner, this->name, false);
    }
  };
};

// A component of the same node, added if missing.
template <class T>
class Needs : public detail::Reference<T> {
 public:
  template <class C>
  explicit Needs(C* owner) : detail::Reference<T>(owner) {
    DeclareField(owner, this, "", [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }
  Needs(const Needs&) = delete;

 private:
  struct Part : detail::ReferenceField<T> {
    void Bind(Component& owner) const override {
      this->template In<detail::Reference<T>>(owner).target = &owner.node.GetOrAdd<T>();
    }
  };
};

// An array of parts: those below the node of that name, in order. `count` are made where there are none.
template <class T>
class UiList {
 public:
  template <class C>
  UiList(C* owner, const char* name, int count = 3) : owner(owner) {
    const auto make = [](const void* details) -> std::unique_ptr<Field> {
      auto part = std::make_unique<Part>();
      part->count = *static_cast<const int*>(details);
      return part;
    };
    DeclareField(owner, this, name, make, &count);
  }
  UiList(const UiList&) = delete;

  size_t size() const { return Bound().size(); }
  int Count() const { return static_cast<int>(size()); }
  T& operator[](size_t index) const {
    if (index >= size()) throw OutOfRange(fmt::format("there are {} parts, not {}", items.size(), index + 1));
    return *items[index];
  }
  auto begin() const { return Bound().begin(); }
  auto end() const { return Bound().end(); }
  void Set(std::vector<Handle<T>> value) { items = std::move(value); }

  // One part for each of the first items; the other parts are hidden.
  //   seats.Show(team.members, [](Seat& seat, const auto& member) { seat.name = member->name; });
  template <std::ranges::input_range Items, class F>
  void Show(Items&& shown, F fill) const {
    size_t used = 0;
    for (auto&& item : shown) {
      if (used == size()) break;
      detail::NodeOfPart(*items[used]).SetActive(true);
      detail::FillPart(fill, *items[used], item, used);
      ++used;
    }
    for (; used < size(); ++used) detail::NodeOfPart(*items[used]).SetActive(false);
  }

 private:
  struct Part : Field {
    int count = 0;
    Holding Held() const override { return Holding::Of<T>(Holding::Kind::Several, count); }
    void Bind(Component& owner) const override {
      auto& items = this->template In<UiList>(owner).items;
      if (!items.empty()) return;
      Node* parent = FindPart(owner.node, this->name);
      if (!parent) {
        parent = &MakePart(owner.node, this->name);
        for (int i = 0; i < count; ++i) detail::PartOf<T>(owner, fmt::format("{}/{}", this->name, i), true);
      }
      for (Node* child : parent->Children()) {
        if constexpr (std::same_as<T, Node>) {
          items.emplace_back(*child);
        } else if (T* found = child->Get<T>()) {
          items.emplace_back(*found);
        }
      }
    }
    void Copy(Component& to, const Component& from, const Twins& twins) const override {
      auto& items = this->template In<UiList>(to).items;
      items.clear();
      for (const auto& item : this->template In<UiList>(from).items) items.push_back(twins.Of(item));
    }
    void Read(Component& owner, const form::Value& value, const form::Place& place) const override {
      auto& items = this->template In<UiList>(owner).items;
      items.clear();
      for (const auto& item : form::As<form::List>(value, "a list").items) {
        items.push_back(form::Refer<T>(item, place));
      }
    }
  };
  const std::vector<Handle<T>>& Bound() const {
    if (items.empty()) BindFields(*owner);
    return items;
  }
  Component* owner;
  std::vector<Handle<T>> items;
};

// An inner template: a part that stays inactive and is copied for each row, icon or card. Its own members are bound
// at its first copy, so classes may hold each other.
template <class T>
class Cell : public detail::Reference<Node> {
 public:
  template <class C>
  Cell(C* owner, const char* name) : Reference(owner) {
    DeclareField(owner, this, name, [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }
  Cell(const Cell&) = delete;

  T& Copy(Node* parent = nullptr) const {
    Node& source = **this;
    bool isNew = false;
    if (!source.Get<T>()) {
      isNew = source.Children().empty();
      if (isNew && ClassInfo::Of<T>().blank) ClassInfo::Of<T>().blank(source);
      source.GetOrAdd<T>();
    }
    if (isNew) BindFields(*source.Get<T>());
    Node& copy = ::Copy(source, parent ? parent : source.Parent());
    copy.SetActive(true);
    return *copy.Get<T>();
  }

  // One copy for each item, in the cell's place. They are kept for the next time, and hidden where they are left over.
  //   gift.Show(info.gifts, [](GiftCard& card, const auto& gift) { card.Set(*gift); });
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) {
    std::erase_if(copies, [](const Handle<T>& copy) { return !copy; });
    for (used = 0; auto&& item : items) {
      if (used == copies.size()) AddCopy();
      const size_t index = used++;
      copies[index]->node.SetActive(true);
      detail::FillPart(fill, *copies[index], item, index);
    }
    for (size_t i = used; i < copies.size(); ++i) copies[i]->node.SetActive(false);
  }
  std::span<const Handle<T>> Shown() const { return {copies.data(), used}; }  // by the last `Show`

 private:
  void AddCopy() {
    const int before = (copies.empty() ? **this : copies.back()->node).Index();
    copies.emplace_back(Copy())->node.SetIndex(before + 1);
  }

  std::vector<Handle<T>> copies;
  size_t used = 0;

  struct Part : detail::ReferenceField<Node> {
    Holding Held() const override { return Holding::Of<T>(Holding::Kind::Cell); }
    void Bind(Component& owner) const override {
      auto& reference = In<detail::Reference<Node>>(owner);
      if (!reference.target) {
        reference.target = detail::PartOf<Node>(owner, name, true);
        reference.target->SetActive(false);
      }
    }
  };
};

// A value that templates may set and copies keep.
//   Setting<float> speed{this, "speed", 90.f};
template <class T>
class Setting {
 public:
  template <class C>
  Setting(C* owner, const char* name, T value = {}) : value(std::move(value)) {
    DeclareField(owner, this, name, [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }
  Setting(const Setting&) = delete;
  Setting& operator=(const Setting& other) {
    value = other.value;
    return *this;
  }
  Setting& operator=(T other) {
    value = std::move(other);
    return *this;
  }
  operator const T&() const { return value; }
  const T& operator*() const { return value; }
  const T* operator->() const { return &value; }
  T& Change() { return value; }

 private:
  struct Part : Field {
    void Copy(Component& to, const Component& from, const Twins&) const override {
      this->template In<Setting>(to).value = this->template In<Setting>(from).value;
    }
    void Read(Component& owner, const form::Value& written, const form::Place& place) const override {
      form::Assign(this->template In<Setting>(owner).value, written, place);
    }
  };
  T value;
};

#pragma once
#include "base/Any.h"

// A page's list of items of any kind, as a loop list sees it. The two share it: each sees what the other adds.
class LoopScrollItems {
 public:
  LoopScrollItems(std::nullptr_t = nullptr) {}
  template <class T>
  LoopScrollItems(std::shared_ptr<std::vector<T>> items)
      : list(items ? std::make_shared<ListOf<T>>(std::move(items)) : nullptr) {}

  explicit operator bool() const { return list != nullptr; }  // whether there is a list, be it an empty one
  int Count() const { return list ? list->Count() : 0; }
  bool Has(int index) const { return index >= 0 && index < Count(); }
  Any At(int index) const { return Has(index) ? list->At(index) : Any(); }
  int IndexOf(const Any& item) const { return list ? list->IndexOf(item) : -1; }
  void Add(const Any& item) { list->Add(item); }
  void RemoveAt(int index) { list->RemoveAt(index); }

 private:
  struct List {
    virtual ~List() = default;
    virtual int Count() const = 0;
    virtual Any At(int index) const = 0;
    virtual int IndexOf(const Any& item) const = 0;
    virtual void Add(const Any& item) = 0;
    virtual void RemoveAt(int index) = 0;
  };

  template <class T>
  struct ListOf : List {
    std::shared_ptr<std::vector<T>> items;

    explicit ListOf(std::shared_ptr<std::vector<T>> items) : items(std::move(items)) {}
    int Count() const override { return static_cast<int>(items->size()); }
    Any At(int index) const override { return (*items)[index]; }
    void Add(const Any& item) override { items->push_back(item.Get<T>()); }
    void RemoveAt(int index) override { items->erase(items->begin() + index); }
    int IndexOf(const Any& item) const override {
      if constexpr (std::equality_comparable<T>) {
        const auto found = item.Is<T>() ? std::ranges::find(*items, T(item.Get<T>())) : items->end();
        if (found != items->end()) return static_cast<int>(found - items->begin());
      }
      return -1;
    }
  };

  std::shared_ptr<List> list;
};

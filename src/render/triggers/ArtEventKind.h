#pragma once
#include "render/triggers/ArtEventBase.h"

// A kind of event enters itself by the name that scenes know it by:
//   static const ArtEventKind showTips{"ArtShowTipsEvent", &ArtEventKind::Read<ArtShowTipsEvent>};
// Scenes then set what its own `Fields` list and what all events have. A `Handle` is written like @../Gate.
struct ArtEventKind {
  using Reader = std::shared_ptr<ArtEventBase> (*)(const form::Record& written, const form::Place& place);

  ArtEventKind(std::string_view name, Reader reader) { All()[name] = reader; }
  static std::map<std::string_view, Reader>& All() {
    static std::map<std::string_view, Reader> all;
    return all;
  }

  template <class T>
  static std::shared_ptr<ArtEventBase> Read(const form::Record& written, const form::Place& place) {
    auto event = std::make_shared<T>();
    for (const form::Setting& setting : written.fields) {
      bool isOwn = false;
      fields::Visit(*event, [&](std::string_view name, auto& member) {
        if (name != setting.name) return;
        isOwn = true;
        Set(member, setting.value, place);
      });
      if (!isOwn) form::AssignSetting<ArtEventBase>(*event, setting, place);
    }
    return event;
  }

 private:
  template <class T>
  static void Set(T& member, const form::Value& value, const form::Place& place) {
    form::Assign(member, value, place);
  }
  template <class T>
  static void Set(Handle<T>& member, const form::Value& value, const form::Place& place) {
    member = form::Refer<T>(value, place);
  }
  template <class T>
  static void Set(std::vector<Handle<T>>& members, const form::Value& value, const form::Place& place) {
    for (const auto& item : form::As<form::List>(value, "a list").items) Set(members.emplace_back(), item, place);
  }
};

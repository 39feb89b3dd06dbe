#pragma once
#include "engine/templates/Assign.h"

struct DataAssetClass {
  std::shared_ptr<Asset> (*make)();
  void (*set)(Asset& asset, const form::Setting& setting);
  AssetMaker::StandIn standIn = nullptr;

  static void Enter(std::string name, AssetType type, DataAssetClass info);
};

// Enters a class of assets that are written like a component: `walk  +Clip length=1.2 loop=true`. The class derives
// from Asset and lists its members: `using Fields = FieldList<&Clip::length, &Clip::loop>;`
//   static DataAsset<Clip> entry{"Clip"};
// Its `StandIn(path)`, if it has one, takes the place of missing files.
template <class T>
struct DataAsset {
  explicit DataAsset(std::string name) {
    auto make = []() -> std::shared_ptr<Asset> { return std::make_shared<T>(); };
    auto set = [](Asset& asset, const form::Setting& setting) {
      form::AssignSetting(static_cast<T&>(asset), setting, {});
    };
    AssetMaker::StandIn standIn = nullptr;
    if constexpr (requires { T::StandIn(""); }) standIn = &T::StandIn;
    DataAssetClass::Enter(std::move(name), T::Type, {make, set, standIn});
  }
};

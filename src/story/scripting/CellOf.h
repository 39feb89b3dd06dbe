#pragma once
#include "story/scripting/StoryCell.h"
#include "story/scripting/StoryHelper.h"
#include "story/scripting/StoryRecords.h"

// A command with its record.
template <class Record>
class CellOf : public StoryCell {
 public:
  using Data = Record;
  CellOf(const Record& data, float delayTime) : StoryCell(delayTime), data(data) {}

  // NPCs that a story names are marked at once.
  void Prepare() override {
    const auto look = [](const std::string& name) {
      if (!name.empty()) StoryHelper::FindUnitByGameObjName(name);
    };
    if constexpr (requires { data.unitName; }) look(data.unitName);
    if constexpr (requires { data.jumpUnit; }) look(data.jumpUnit);
    if constexpr (requires { data.EffectAnchor; }) look(data.EffectAnchor);
    if constexpr (requires { data.target; }) look(data.target);
  }

 protected:
  const Record data;
};

// One that does its work at once. Without any it only waits.
template <class Record, void (*Act)(const Record&, const StoryCell&) = nullptr>
class ActsOnce : public CellOf<Record> {
 public:
  using CellOf<Record>::CellOf;

 private:
  void Begin() override {
    this->Finish();
    if constexpr (Act != nullptr) Act(this->data, *this);
  }
};

// The command of those kinds that the record is for; none if it is for another.
template <class... Cell>
std::shared_ptr<StoryCell> MakeCellOf(const CommandData& command) {
  std::shared_ptr<StoryCell> cell;
  const auto make = [&]<class One>(std::type_identity<One>) {
    const auto* own = std::get_if<typename One::Data>(&command.record);
    if (own) cell = std::make_shared<One>(*own, command.delayTime);
    return own != nullptr;
  };
  (make(std::type_identity<Cell>()) || ...);
  return cell;
}

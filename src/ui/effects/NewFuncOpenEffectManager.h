#pragma once
#include "ui/effects/HeldAtlas.h"
#include "ui/effects/UIEffectManager.h"

struct TableNewFunctionOpen;

// Celebrates a feature that has just opened, once the town is seen again: its icon or its name shows in the middle of
// the screen and flies to where its button is.
class NewFuncOpenEffectManager : public Component {
 public:
  static constexpr const char* mainAtlasPath = "Atlas/mainpage/mainpageatlas";

  static NewFuncOpenEffectManager& Instance() { return UIEffectManager::Beside<NewFuncOpenEffectManager>(); }

  void Initialize();
  void Unitialize();
  void DoReset() { _newFuncs.clear(); }

  void SwitchStateUpdate(bool state, const std::string& switchName);
  void PlayEffect(const std::string& funcName, bool immediate);  // `immediate`: over whichever page is there

  void OnFrame() override;

 private:
  void TryPlayEffect(const std::string& funcName, bool immediate);
  Routine Play(const TableNewFunctionOpen& row, bool immediate);
  void OnLoadFinish(const TableNewFunctionOpen& row, Node& effect) const;
  Node* ShowEmblem(const TableNewFunctionOpen& row, Node& effect) const;

  HeldAtlas atlas;
  bool _inited = false;
  std::deque<std::string> _newFuncs;
};

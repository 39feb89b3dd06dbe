#pragma once
#include "base/Any.h"
#include "engine/templates/Ui.h"

// The base of parts that pages open and close: tab contents, panels, rows. What they hear in `RegisterEvent` they hear
// while they are shown.
class CommonMonoBase : public Component {
 public:
  static constexpr bool Sleeps = true;  // a talk that hides it doesn't close it

  virtual void RegisterEvent() {}
  virtual void UnRegisterEvent() {}
  virtual void OnOpen() {}
  virtual void OnClose() {}

  // Each runs OnOpen or OnClose once, also where nothing has to be switched.
  virtual void Open();
  virtual void Close();
  virtual void Init(const Any& params) { baseParams = params; }
  virtual void InitOpen(const Any& params);

  void OnEnable() override;
  void OnDisable() override;

 protected:
  Any baseParams;
};

#pragma once
#include "engine/nodes/Component.h"

// One tab of a bar at the left edge. `userIssued`: the player has pressed its toggle.
class TownLeftBarTabBase : public Component {
 public:
  virtual bool Inited() const { return _inited; }
  virtual bool IsShow() const { return _isShow; }
  virtual void Init();
  virtual void Show(bool userIssued);
  virtual void ReShow(bool /*userIssued*/) {}  // it is shown already
  virtual void Hide();
  virtual void Refresh() {}

 protected:
  virtual void DoInit() {}

 private:
  bool _inited = false, _isShow = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftBarTabBase>();

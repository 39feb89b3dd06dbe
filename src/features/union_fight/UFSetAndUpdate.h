#pragma once
#include <functional>

#include "base/Errors.h"

// A value that may be set at any time, and is applied once for each change as soon as that is possible: a ship's model
// learns of its dive only when it has loaded.
template <class T>
class UFSetAndUpdate {
 public:
  UFSetAndUpdate(std::function<bool()> canUpdate, std::function<void(const T&)> update)
      : UFSetAndUpdate(T(), std::move(canUpdate), std::move(update)) {}
  UFSetAndUpdate(T initialState, std::function<bool()> canUpdate, std::function<void(const T&)> update)
      : _state(std::move(initialState)),
        _conditionCheckCallback(std::move(canUpdate)),
        _updateCallback(std::move(update)) {
    if (!_conditionCheckCallback) throw MissingArgument("conditionCheckCallback");
    if (!_updateCallback) throw MissingArgument("updateCallback");
  }

  const T& State() const { return _state; }
  bool UpdatePerformed() const { return _updatePerformed; }
  bool CanPerfromUdpate() const { return _conditionCheckCallback(); }

  void Set(const T& state, bool forceUpdate) {  // by force: an equal value is applied again
    if (forceUpdate || !(state == _state)) _updatePerformed = false;
    _state = state;
  }
  void Update() {
    if (_updatePerformed || !_conditionCheckCallback()) return;
    _updateCallback(_state);
    _updatePerformed = true;
  }
  void SetAndUpdate(const T& state, bool forceUpdate) {
    Set(state, forceUpdate);
    Update();
  }

 private:
  T _state;
  bool _updatePerformed = false;
  std::function<bool()> _conditionCheckCallback;
  std::function<void(const T&)> _updateCallback;
};

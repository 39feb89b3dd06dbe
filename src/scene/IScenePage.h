#pragma once

// What a scene asks of the page that lies over it.
class IScenePage {
 public:
  virtual void PlayHideTween(bool hide, bool immediately) = 0;
  virtual void SetLadderPropWin(bool /*show*/) {}  // the window of a match that is being sought

 protected:
  ~IScenePage() = default;
};

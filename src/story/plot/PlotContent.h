#pragma once
#include <memory>

#include "base/Object.h"

struct TablePlot;

// What one step of a plot shows: a cutscene, a few lines over a picture, or a conversation.
class PlotContent : public Object {
 public:
  static std::unique_ptr<PlotContent> Create(const TablePlot& step);  // none for an unknown type

  // Each is reached once, in this order.
  bool IsPlayStarted = false, IsPlayEnded = false, IsUnloaded = false;
  bool IsSkip = false;
  bool IsErrored = false;  // and nothing else is reached

  virtual bool IsLost() const { return false; }  // what it shows was taken away, so that it will not end by itself

  virtual void Play(int id) = 0;
  virtual void Stop() = 0;
};

#pragma once
#include <string>

// What one load of a table gave. It finds the place of a cell again, by the address of its text or of its field.
class LoadedCells {
 public:
  static std::string PlaceOf(const void* address);  // `TableScene 7, "birthPoint"`; none if it is in no table

 protected:
  ~LoadedCells();
  void Enter();  // once loaded

 private:
  virtual std::string Place(const void* address) const = 0;
};

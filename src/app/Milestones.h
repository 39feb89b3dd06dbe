#pragma once
#include <set>
#include <string>

// Prints a line for each step of a run with its time. If there is a place for pictures, each is drawn a moment later,
// when what it led to can be seen.
class Milestones {
 public:
  explicit Milestones(std::string picture = "") : picture(std::move(picture)) {}

  bool Note(const std::string& step);  // false if it has been taken before
  bool Has(const std::string& step) const { return taken.contains(step); }
  double SinceLast() const;  // seconds
  void Step();               // after each frame, where pictures are wanted

 private:
  void Draw();

  const std::string picture;  // road.png: road-1.png, road-2.png...
  std::set<std::string> taken;
  double last = 0;  // seconds since the start
  bool isUndrawn = false;
};

#include "app/Milestones.h"

#include "base/Clock.h"
#include "engine/drawing/Display.h"

bool Milestones::Note(const std::string& step) {
  if (taken.contains(step)) return false;
  Draw();
  taken.insert(step);
  const double now = TheClock().Real();
  fmt::print("{:6.0f} ms  {:+5.0f}  {}\n", now * 1000, (now - last) * 1000, step);
  std::fflush(stdout);
  last = now;
  isUndrawn = !picture.empty();
  return true;
}

double Milestones::SinceLast() const { return TheClock().Real() - last; }

void Milestones::Step() {
  constexpr double moment = 2;
  if (SinceLast() > moment) Draw();
}

void Milestones::Draw() {
  if (!std::exchange(isUndrawn, false)) return;
  const std::filesystem::path path(picture);
  const auto name = fmt::format("{}-{}{}", path.stem().string(), taken.size(), path.extension().string());
  if (const auto saved = SavePicture((path.parent_path() / name).string()); !saved)
    Log::Error("no picture: {}", saved.error());
}

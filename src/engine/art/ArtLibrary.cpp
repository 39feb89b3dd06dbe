#include "engine/art/ArtLibrary.h"

#include "engine/art/models/Motion.h"
#include "engine/art/models/Piece.h"
#include "engine/art/stages/StagePlan.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"

art::Library& TheArt() { return The<art::Library>(); }

namespace art {
static Result<std::string> ReadShipped(const std::string& file) {
  const auto text = BuiltIn<TextAsset>("art/" + file);
  if (!text) return Failure("there is no such file");
  return text->bytes;
}

Library::Library() : Library(&ReadShipped) {}
Library::Library(Reader reader) : reader(std::move(reader)) {}
Library::~Library() = default;

void Library::Complain(const std::string& file, std::string_view what) {
  std::string mistake = fmt::format("art/{}: {}", file, what);
  if (std::ranges::count(mistakes, mistake) > 0) return;
  Log::Error("{}", mistake);
  mistakes.push_back(std::move(mistake));
}

// A file counts as missing while it is read, so that two which use each other come to an end.
template <class T, class Parse>
std::shared_ptr<const T> Library::Open(Files<T>& known, const std::string& file, Parse parse) {
  const auto [place, isNew] = known.try_emplace(file);
  if (!isNew) return place->second;
  const auto text = reader(file);
  const auto lines = text ? form::Read(*text) : std::unexpected(text.error());
  try {
    if (!lines) throw Error(lines.error());
    place->second = std::make_shared<const T>(parse(*lines));
  } catch (const Error& mistake) {
    Complain(file, mistake.what());
  }
  return place->second;
}

std::shared_ptr<const Piece> Library::FindModel(std::string_view name) {
  const std::string file(name.substr(0, name.rfind('/')));
  const auto all = Open(models, file, [this](const auto& lines) { return ReadModels(lines, *this); });
  if (!all) return nullptr;
  const auto found = all->find(name.substr(name.rfind('/') + 1));
  if (found != all->end()) return found->second;
  Complain(std::string(name), "there is no such model");
  return nullptr;
}

std::shared_ptr<const Library::Motions> Library::FindMotions(const std::string& file) {
  return Open(motions, file, [this](const auto& lines) { return ReadMotions(lines, *this); });
}

std::shared_ptr<const StagePlan> Library::FindStage(const std::string& name) {
  return Open(stages, "stages/" + name, [this](const auto& lines) { return StagePlan(lines, *this); });
}
}

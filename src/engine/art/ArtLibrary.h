#pragma once
#include "base/Result.h"

namespace art {
struct Piece;
struct Motion;
class StagePlan;

// The files of `content/builtin/art`, each read when it is first asked for. What is missing or broken is logged once,
// with its line, and answered with none.
class Library {
 public:
  using Reader = std::function<Result<std::string>(const std::string& file)>;
  using Motions = std::map<std::string, Motion, std::less<>>;

  Library();  // of what ships with the program
  explicit Library(Reader reader);
  ~Library();

  std::shared_ptr<const Piece> FindModel(std::string_view name);  // "town/house": a file, and a model in it
  std::shared_ptr<const Motions> FindMotions(const std::string& file);
  std::shared_ptr<const StagePlan> FindStage(const std::string& name);  // "harbour": the file "stages/harbour"

  bool Has(const std::string& file) const { return reader(file).has_value(); }

  const std::vector<std::string>& Mistakes() const { return mistakes; }

 private:
  using Models = std::map<std::string, std::shared_ptr<const Piece>, std::less<>>;
  template <class T>
  using Files = std::map<std::string, std::shared_ptr<const T>>;

  template <class T, class Parse>
  std::shared_ptr<const T> Open(Files<T>& known, const std::string& file, Parse parse);
  void Complain(const std::string& file, std::string_view what);

  Reader reader;
  Files<Models> models;
  Files<Motions> motions;
  Files<StagePlan> stages;
  std::vector<std::string> mistakes;
};
}

art::Library& TheArt();

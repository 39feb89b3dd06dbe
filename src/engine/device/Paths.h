#pragma once
#include <string>

// Where this run keeps its files, without a closing "/". Everything is made when something is first written there.
struct Paths {
  Paths();

  // What ships with the client stands beside the program, in a folder named as if it were inside of it: so
  // `application` + "!assets/android" and `Package()` + "/android" lead to one place.
  std::string Package() const { return application + "!assets"; }

  void MoveTo(const std::string& folder);  // all but the package; for tests and for several players on one machine

  std::string persistent, cache, application;
};

Paths& ThePaths();

#pragma once
#include "base/Log.h"
#include "base/Result.h"

// What the command line asks for.
struct Options {
  int frames = -1;        // ends after so many; -1: runs until it is closed
  std::string picture;    // written when it ends; needs no display
  std::string folder;     // where settings, logs and downloads go instead of the user's own places
  std::string configure;  // a text in place of the package's own "configure"
  std::string page;       // opened with its sample after the login
  bool timesPages = false;
  bool local = false;  // servers of its own beside it
  bool play = false;   // a guest gets into the game by itself, and then it ends
  bool road = false;   // but first plays on
  bool headless = false;
  bool help = false, version = false;
  Log::Kind log = Log::Kind::Plain;  // the lowest kind that is printed
  bool messages = false;             // and what goes over the wire

  static Result<Options> Read(std::span<const char* const> arguments);
  static std::string Help();
};

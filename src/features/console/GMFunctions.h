#pragma once
#include <functional>
#include <span>
#include <string>

// One button of the developers' tools: its caption and what it does.
struct GMFunction {
  std::string_view name;
  std::function<void()> run;
};

// What the console offers, in the order of its buttons. Most of it is text that a test server understands.
namespace GMFunctions {
std::span<const GMFunction> All();
void Send(const std::string& text);  // one command, or several with "#" between them
std::function<void()> Command(const char* text);
}

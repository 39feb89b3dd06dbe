/*
 * Keeps a note of the current step and prints it when a sanitizer ends the program or the time for
 * the step runs out.
 */
#include "kit/Watchdog.h"

#include <sanitizer/common_interface_defs.h>
#include <sys/time.h>
#include <unistd.h>

#include <csignal>

namespace {
constexpr int patience = 60;  // seconds of computing, however busy the machine is
char doing[4096];

void SayWhat() {
  if (*doing) std::fprintf(stderr, "\nIt ended here: %s\n", doing);
}

void EndStuck(int) {
  std::fputs("\nThis does not end. Does a loop run up to a number of the server?\n", stderr);
  __sanitizer_print_stack_trace();
  SayWhat();
  _exit(1);
}
}

extern "C" const char* __asan_default_options() { return "hard_rss_limit_mb=3000:handle_abort=1"; }

void NowDoing(std::string step) {
  // A fixed buffer, so that the handlers need no heap; a longer step is cut to 4095 characters.
  std::snprintf(doing, sizeof doing, "%s", step.c_str());
  __sanitizer_set_death_callback(SayWhat);
  std::signal(SIGPROF, EndStuck);
  // This timer counts processor time, so waiting costs nothing. Each call starts it anew, and an
  // empty step sets it to zero, which stops it.
  const itimerval timer{.it_interval = {}, .it_value = {.tv_sec = step.empty() ? 0 : patience, .tv_usec = 0}};
  setitimer(ITIMER_PROF, &timer, nullptr);
}

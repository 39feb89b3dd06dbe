// slot COMMAND...: runs it once a core is free of the compilers of all worktrees. Each of them passes here, so it is no
// script: the processes of one took a twelfth of a whole build.
#include <fcntl.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <string>

static int Open(const std::string& path) { return open(path.c_str(), O_CREAT | O_RDWR, 0600); }

int main(int, char** command) {
  const char* temporary = getenv("TMPDIR");
  std::string slots = std::string(temporary ? temporary : "/tmp") + "/build-slots-" + std::to_string(getuid());
  long cores = sysconf(_SC_NPROCESSORS_ONLN);
  if (getpriority(PRIO_PROCESS, 0) > 0) {  // a build that gives way to the others would hold their places for long
    slots += "-nice";
    cores = (cores + 1) / 2;
  }
  mkdir(slots.c_str(), 0700);
  const int queue = Open(slots + "/queue");
  flock(queue, LOCK_EX);  // only the first in the queue keeps looking
  for (long slot = 0;; slot = (slot + 1) % cores) {
    const int place = Open(slots + "/" + std::to_string(slot));
    if (flock(place, LOCK_EX | LOCK_NB) == 0) break;  // it stays open, and so taken, until the command ends
    close(place);
    if (slot == 0) usleep(10'000);
  }
  close(queue);
  execvp(command[1], command + 1);
  perror(command[1]);
  return 127;
}

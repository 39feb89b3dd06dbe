#pragma once

// Threads that wait for work of one owner, who calls from one thread and takes part in it.
class Workers {
 public:
  explicit Workers(int helpers);
  ~Workers();
  Workers(const Workers&) = delete;

  void Each(int count, const std::function<void(int)>& work);  // work(0) to work(count - 1); returns when all are done

 private:
  void Help();
  void TakeTurns();

  std::vector<std::thread> threads;
  std::mutex mutex;
  std::condition_variable wake, idle;
  const std::function<void(int)>* work = nullptr;
  std::atomic<int> next = 0;
  int count = 0, busy = 0, round = 0;
  bool ending = false;
};

/*
 * Runs file loads and saves on one worker thread and brings their outcomes back to the event loop.
 * A request becomes a Job in a queue; the worker takes jobs from the front, performs each without
 * holding the lock and pushes Reports. turn(), polled by the loop, finds the request a report
 * belongs to by the identity of its job and calls progress or done there. The queue, the reports
 * and the ending flag are shared under the mutex, while the list of requests belongs to the loop's
 * thread and needs no lock.
 */
#include <atomic>
#include <condition_variable>
#include <deque>
#include <thread>

#include "base/Errors.h"
#include "device/Files.h"
#include "device/LoopPart.h"

namespace {
struct Cancelled {};

struct Job {
  std::string path;
  bool saves;
  Ref<Bytes> bytes;
  // Set on the loop's thread and read by the worker outside the mutex, hence atomic.
  std::atomic<bool> cancelled = false;
};

struct Report {
  Ref<Job> job;
  int64_t done = 0, total = 0;
  bool last = false;
  std::string error = {};
};

class FileThread {
 public:
  Scope scope;

  FileThread() : thread_([this] { run(); }) {}
  // Loads are cancelled first, so that the join waits only for queued saves and for a running load
  // to reach its next progress report.
  ~FileThread() {
    for (auto& asked : asked_) cancelLoad(asked);
    {
      std::lock_guard lock(mutex_);
      ending_ = true;
    }
    wake_.notify_one();
    thread_.join();
  }

  void add(Ref<Job> job, Scope& scope, std::function<void(Job&, const std::string&)> done, files::Progress progress) {
    asked_.push_back({job, Callback<Job&, const std::string&>(scope, std::move(done)),
                      Callback<int64_t, int64_t>(scope, std::move(progress)), std::make_unique<EventLoop::Work>()});
    {
      std::lock_guard lock(mutex_);
      jobs_.push_back(std::move(job));
    }
    wake_.notify_one();
  }

  void turn() {
    // A load whose scope has ended is dropped here. A save stays listed, with its work, until its
    // last report.
    std::erase_if(asked_, [](Asked& asked) { return !asked.done && cancelLoad(asked); });
    std::vector<Report> reports;
    {
      // The lock is held for the swap alone: a callback below may call add(), which takes the same
      // mutex.
      std::lock_guard lock(mutex_);
      reports.swap(reports_);
    }
    for (Report& report : reports) {
      auto found = std::find_if(asked_.begin(), asked_.end(), [&](Asked& asked) { return asked.job == report.job; });
      if (found == asked_.end()) continue;
      if (!report.last) {
        // Copied, because the callback may call add(), and a growing asked_ would move the entry
        // while it is being called.
        auto progress = found->progress;
        guarded("file", [&] { progress(report.done, report.total); });
        continue;
      }
      Asked asked = std::move(*found);
      asked_.erase(found);
      guarded("file", [&] { asked.done(*report.job, report.error); });
    }
  }

 private:
  struct Asked {
    Ref<Job> job;
    Callback<Job&, const std::string&> done;
    Callback<int64_t, int64_t> progress;
    std::unique_ptr<EventLoop::Work> work;
  };

  static bool cancelLoad(Asked& asked) {
    if (!asked.job->saves) asked.job->cancelled = true;
    return !asked.job->saves;
  }

  void run() {
    std::unique_lock lock(mutex_);
    while (true) {
      wake_.wait(lock, [this] { return ending_ || !jobs_.empty(); });
      if (jobs_.empty()) return;  // what was to be saved has been
      auto job = std::move(jobs_.front());
      jobs_.pop_front();
      // Without this, progress() would lock the mutex a second time on this thread, and add()
      // would wait for the whole file.
      lock.unlock();
      Report last = perform(job);
      lock.lock();
      reports_.push_back(std::move(last));
    }
  }

  Report perform(const Ref<Job>& job) {
    auto progress = [&](int64_t done, int64_t total) {
      // Thrown through files::read to leave it midway. Saves never get here, as cancelLoad()
      // doesn't mark them.
      if (job->cancelled) throw Cancelled();
      std::lock_guard lock(mutex_);
      reports_.push_back({job, done, total});
    };
    Report last{job};
    last.last = true;
    try {
      if (job->saves)
        files::write(job->path, *job->bytes, progress);
      else if (!job->cancelled)
        job->bytes = make<Bytes>(files::read(job->path, progress));
    } catch (const std::exception& error) {
      last.error = error.what();
    } catch (Cancelled) {
    }
    return last;
  }

  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<Ref<Job>> jobs_;
  std::vector<Report> reports_;
  bool ending_ = false;
  std::vector<Asked> asked_;  // the main thread's
  std::thread thread_;        // last, so that it finds the rest
};

Ref<Job> jobFor(const std::string& path, bool saves, Ref<Bytes> bytes) {
  auto job = make<Job>();
  job->path = files::absolute(path);
  job->saves = saves;
  job->bytes = std::move(bytes);
  return job;
}
}  // namespace

namespace files {
void load(const std::string& path, Scope& scope, std::function<void(Ref<Bytes>, const std::string&)> done,
          Progress progress) {
  // After a failed load job.bytes is still the null it was made with.
  auto answer = [done = std::move(done)](Job& job, const std::string& error) { done(std::move(job.bytes), error); };
  loopPart<FileThread>().add(jobFor(path, false, nullptr), scope, std::move(answer), std::move(progress));
}

void save(const std::string& path, Ref<Bytes> bytes, Scope& scope, std::function<void(const std::string&)> done,
          Progress progress) {
  auto answer = [done = std::move(done)](Job&, const std::string& error) {
    if (done) done(error);
  };
  loopPart<FileThread>().add(jobFor(path, true, std::move(bytes)), scope, std::move(answer), std::move(progress));
}
}  // namespace files

#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

/// The tasks between the first picture and the main menu. They run concurrently. Startup is complete when all have
/// succeeded; failed tasks can be retried.
class StartUp {
public:
    /// A task reports its progress through this object. It may be kept, and used even after startup has ended.
    class Report {
    public:
        /// Steps beyond the task's total are ignored.
        void Advance(int steps = 1) const;
        /// Ends the task. If `problem` is not empty, the task has failed and the text tells the player why.
        void End(std::string problem = "") const;

    private:
        friend class StartUp;
        std::weak_ptr<std::function<void(int steps, const std::string* problem)>> callback;
    };

    using Work = std::function<void(Report)>;

    void Add(int steps, Work work);

    /// `changed` is called after each step, `finished` once at the end.
    void Start(std::function<void()> changed, std::function<void()> finished);
    /// Restarts the failed tasks.
    void Retry();

    /// The completed share of all steps, 0 to 1.
    float Progress() const;
    /// The problem of the first failed task, or an empty string.
    std::string Problem() const;

private:
    enum class State { Waiting, Running, Failed, Done };

    struct Task {
        int steps;
        Work work;
        State state = State::Waiting;
        int done = 0;
        std::string problem;
        std::shared_ptr<std::function<void(int, const std::string*)>> callback; ///< of the current run
    };

    void Run(std::size_t index);
    void HandleReport(std::size_t index, int steps, const std::string* problem);

    std::vector<Task> tasks;
    std::function<void()> changed;
    std::function<void()> finished;
};

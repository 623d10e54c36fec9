#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

/// The work between the first picture and the main menu. All tasks run at once. One that failed can be tried again, and
/// the start is over when every one has succeeded.
class StartUp {
public:
    /// How a task reports. It may be kept and used later, also after the start-up has ended.
    class Report {
    public:
        /// Steps beyond the task's number don't count.
        void Advance(int steps = 1) const;
        /// With a reason, the task has failed: it says to a player what is wrong.
        void End(std::string problem = "") const;

    private:
        friend class StartUp;
        std::weak_ptr<std::function<void(int steps, const std::string* problem)>> hear;
    };

    using Work = std::function<void(Report)>;

    void Add(int steps, Work work);

    /// `changed` hears of each step, `finished` runs once, when all is done.
    void Start(std::function<void()> changed, std::function<void()> finished);
    /// Runs the failed tasks once more.
    void Retry();

    /// Of all steps, 0 to 1.
    float Progress() const;
    /// What is wrong with the first failed task; empty while there is none.
    std::string Problem() const;

private:
    enum class State { Waiting, Running, Failed, Done };

    struct Task {
        int steps;
        Work work;
        State state = State::Waiting;
        int done = 0;
        std::string problem;
        std::shared_ptr<std::function<void(int, const std::string*)>> hear; ///< of the present run
    };

    void Run(std::size_t index);
    void Hear(std::size_t index, int steps, const std::string* problem);

    std::vector<Task> tasks;
    std::function<void()> changed;
    std::function<void()> finished;
};

#include "app/start_up.h"

#include <algorithm>
#include <spdlog/spdlog.h>
#include <utility>

void StartUp::Report::Advance(int steps) const
{
    if (const auto to = callback.lock())
        (*to)(steps, nullptr);
}

void StartUp::Report::End(std::string problem) const
{
    if (const auto to = callback.lock())
        (*to)(0, &problem);
}

void StartUp::Add(int steps, Work work) { tasks.push_back({.steps = steps, .work = std::move(work)}); }

void StartUp::Start(std::function<void()> onChange, std::function<void()> onFinish)
{
    changed = std::move(onChange);
    finished = std::move(onFinish);
    for (Task& task : tasks)
        task.state = State::Running; // set all first: a task may finish before the next one has started
    for (std::size_t index = 0; index < tasks.size(); ++index)
        Run(index);
}

void StartUp::Retry()
{
    for (std::size_t index = 0; index < tasks.size(); ++index)
        if (tasks[index].state == State::Failed)
            Run(index);
    changed();
}

void StartUp::Run(std::size_t index)
{
    Task& task = tasks[index];
    task.state = State::Running;
    task.done = 0;
    task.problem.clear();
    task.callback = std::make_shared<std::function<void(int, const std::string*)>>(
        [this, index](int steps, const std::string* problem) { HandleReport(index, steps, problem); });
    Report report;
    report.callback = task.callback;
    task.work(report);
}

void StartUp::HandleReport(std::size_t index, int steps, const std::string* problem)
{
    Task& task = tasks[index];
    if (task.state != State::Running)
        return;
    task.done = std::min(task.done + steps, task.steps);
    if (problem && problem->empty()) {
        task.state = State::Done;
        task.done = task.steps;
    } else if (problem) {
        spdlog::warn("Startup task failed: {}", *problem);
        task.state = State::Failed;
        task.problem = *problem;
    }
    changed();
    if (std::ranges::all_of(tasks, [](const Task& each) { return each.state == State::Done; }))
        std::exchange(finished, [] {})();
}

float StartUp::Progress() const
{
    int done = 0, steps = 0;
    for (const Task& task : tasks) {
        done += task.done;
        steps += task.steps;
    }
    return steps ? float(done) / float(steps) : 1;
}

std::string StartUp::Problem() const
{
    const auto failed = std::ranges::find(tasks, State::Failed, &Task::state);
    return failed == tasks.end() ? "" : failed->problem;
}

#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

namespace quorvan {

// What a routine may wait for.
struct NextFrame {};
struct Seconds {
    float Count = 0;
};
struct Until {
    std::function<bool()> Condition;
};

// A function that can pause and go on in a later frame:
//     Routine Fade() { while (alpha > 0) { alpha -= Time::Frame(); co_yield NextFrame{}; } }
class Routine {
public:
    struct promise_type {
        float WaitSeconds = 0;
        std::function<bool()> Condition;

        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(NextFrame) { return {}; }
        std::suspend_always yield_value(Seconds seconds) {
            WaitSeconds = seconds.Count;
            return {};
        }
        std::suspend_always yield_value(Until until) {
            Condition = std::move(until.Condition);
            return {};
        }
        void return_void() {}
        void unhandled_exception() { std::terminate(); }
    };

    Routine(Routine &&other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine &operator=(Routine &&other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle)
            handle.destroy();
    }

    // Goes on when what it waits for has come; false once it has ended.
    bool Resume(float frameSeconds) {
        promise_type &promise = handle.promise();
        if (promise.WaitSeconds > 0 && (promise.WaitSeconds -= frameSeconds) > 0)
            return true;
        if (promise.Condition && !promise.Condition())
            return true;
        promise.Condition = nullptr;
        handle.resume();
        return !handle.done();
    }

private:
    explicit Routine(std::coroutine_handle<promise_type> coroutine) : handle(coroutine) {}

    std::coroutine_handle<promise_type> handle;
};

} // namespace quorvan

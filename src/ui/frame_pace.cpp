#include "ui/frame_pace.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace {

constexpr int framesToJudge = 20;
constexpr double tooLong = 30; // milliseconds; waiting for the display can take up to 17 and costs nothing
constexpr qreal steps[] = {1, .75, .5};

} // namespace

void FramePace::SetWindow(QQuickWindow* watched)
{
    window = watched;
    connect(
        window, &QQuickWindow::beforeRendering, this, [this] { frame.start(); }, Qt::DirectConnection);
    connect(
        window, &QQuickWindow::frameSwapped, this,
        [this] {
            sum += double(frame.nsecsElapsed()) / 1e6;
            if (++count < framesToJudge)
                return;
            const double average = sum / count;
            sum = count = 0;
            QMetaObject::invokeMethod(
                this, [this, average] { Update(average); }, Qt::QueuedConnection);
        },
        Qt::DirectConnection);
}

void FramePace::Update(double average)
{
    const qreal before = Quality();
    waterDetail.Update(average);
    if (Quality() != before)
        Q_EMIT qualityChanged();
}

void WaterDetail::Update(double milliseconds)
{
    ++quick;
    if (milliseconds < tooLong) {
        if (step == 0 || quick < patience)
            return;
        --step;
        isTrying = true;
    } else {
        if (std::exchange(isTrying, false) && quick < patience)
            patience *= 2;
        step = std::min(step + 1, int(std::size(steps)) - 1);
    }
    quick = 0;
}

qreal WaterDetail::Now() const { return steps[step]; }

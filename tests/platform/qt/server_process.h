#pragma once

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QThread>

#include <chrono>
#include <csignal>
#include <functional>

// Servers in their own processes, with real time.

inline double Now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

class ServerProcess {
public:
    explicit ServerProcess(const QStringList& options = {}, const std::string& port = "0")
    {
        process.setProcessChannelMode(QProcess::MergedChannels);
        process.start(KORVANE_SERVER,
                      QStringList{"--port", port.c_str(), "--data", folder.filePath("accounts.db")} + options);
        QString output;
        const QRegularExpression listening("listening on (\\S+)");
        while (!output.contains(listening) && process.waitForReadyRead(5000))
            output += process.readAll();
        name = listening.match(output).captured(1).toStdString();
    }
    ~ServerProcess() { Kill(); }

    void Drain() { kill(static_cast<pid_t>(process.processId()), SIGTERM); }
    void Kill()
    {
        process.kill();
        process.waitForFinished();
    }
    bool HasEnded() { return process.state() == QProcess::NotRunning; }
    std::string Port() const { return name.substr(name.rfind(':') + 1); }

    std::string name;
    QTemporaryDir folder;
    QProcess process;
};

/// Waits until `isDone` returns true. Returns false after a generous time limit.
inline bool Wait(const std::function<bool()>& isDone)
{
    QElapsedTimer passed;
    for (passed.start(); passed.elapsed() < 15'000; QThread::msleep(5)) {
        QCoreApplication::processEvents();
        if (isDone())
            return true;
    }
    return false;
}

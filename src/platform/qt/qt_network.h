#pragma once

#include "platform/network.h"

#include <QNetworkAccessManager>

class QtNetwork final : public Network {
public:
    QtNetwork();

    bool IsReachable() const override;
    void Head(std::string_view url, std::chrono::seconds limit, Done done) override;

private:
    QNetworkAccessManager requests;
};

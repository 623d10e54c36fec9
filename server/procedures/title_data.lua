-- Title data, which every game receives when it logs in. All values must be strings. Loaded when the server starts.
return {
  DollarExchangeRate = "60000",
  ForceOptionalUpdate = "AppVersion-LessThan-40-ForceUpdate#AppVersion-LessThan-45-OptionalUpdate",
  PhotonSetting = '{"serverAddress":"127.0.0.1","port":8310,"protocol":"websocket","appId":"","useCloud":false}',
  BannerSetting = "",
}

#!/usr/bin/env python3
"""Runs check.py against a new server, then stops it repeatedly during writes, and checks that no confirmed data is lost.

    survival.py build/game/korvane_server
"""
import base64, http.client, json, pathlib, re, signal, subprocess, sys, tempfile, threading, time

program, titles = sys.argv[1], pathlib.Path(__file__).with_name("title_data.json")
folder = tempfile.TemporaryDirectory()


class Server:
    def __init__(self):
        self.process = subprocess.Popen([program, "--port", "0", "--data", folder.name + "/accounts.db", "--titles", titles],
                                        stdout=subprocess.PIPE, text=True)
        self.port = int(re.search(r":(\d+)$", self.process.stdout.readline().strip())[1])

    def kill(self):
        self.process.send_signal(signal.SIGKILL)
        self.process.wait()

    def end(self):
        """Stops the server normally, while clients are still sending requests."""
        for _ in range(2):
            self.process.send_signal(signal.SIGTERM)
            time.sleep(0.2)
        try:
            if failure := self.process.wait(30): lost.append(f"server exited with {failure}")
        except subprocess.TimeoutExpired:
            lost.append("server did not exit")
            self.kill()


class Player:
    def __init__(self, server, device):
        self.line = http.client.HTTPConnection("127.0.0.1", server.port, timeout=10)
        self.authorization = "Basic " + base64.b64encode(b"defaultkey:").decode()
        self.authorization = "Bearer " + self("POST", "/v2/account/authenticate/device?create=true", {"id": device})["token"]

    def __call__(self, method, path, body=None):
        self.line.request(method, path, json.dumps(body) if body else None, {"Authorization": self.authorization})
        return json.loads(self.line.getresponse().read())


server = Server()
answers = subprocess.run([sys.executable, pathlib.Path(__file__).with_name("check.py"), f"http://127.0.0.1:{server.port}"])
lost = [f"{file.name} can be read by other users" for file in pathlib.Path(folder.name).iterdir() if file.stat().st_mode & 0o77]

# An invalid message and a close frame in one packet. The server must still notice the end of this connection, and exit.
violator = Player(server, "device-violator")
violator.line.request("GET", "/ws", headers={"Authorization": violator.authorization, "Connection": "Upgrade", "Upgrade": "websocket",
                                             "Sec-WebSocket-Version": "13", "Sec-WebSocket-Key": "AAAAAAAAAAAAAAAAAAAAAA=="})
violator.line.getresponse()
violator.line.sock.sendall(b"\x81\x81\0\0\0\0{" b"\x88\x80\0\0\0\0")

for death in range(4):
    confirmed = {}

    def write(number):
        try:
            player = Player(server, f"device-{death}-{number:04}")
            player("POST", "/v2/group", {"name": f"clan {death} {number}", "open": True, "max_count": 50})
            confirmed["clan", number] = 1
            for score in range(1, 1000000):
                player("POST", "/v2/leaderboard/korvane_global", {"score": score})
                confirmed["score", number] = score
        except (OSError, http.client.HTTPException):
            pass

    writers = [threading.Thread(target=write, args=[number]) for number in range(20)]
    for writer in writers: writer.start()
    time.sleep(0.5)
    server.kill() if death else server.end()
    for writer in writers: writer.join()

    server = Server()
    for (what, number), value in confirmed.items():
        player = Player(server, f"device-{death}-{number:04}")
        user = json.loads(base64.urlsafe_b64decode(player.authorization.split(".")[1] + "=="))["uid"]
        if what == "score":
            kept = int(player("GET", f"/v2/leaderboard/korvane_global/owner/{user}?limit=1")["records"][0]["score"])
        else:
            groups = player("GET", f"/v2/user/{user}/group?limit=100")["user_groups"]
            kept = sum(entry["group"]["name"] == f"clan {death} {number}" for entry in groups)
        if kept < value: lost.append(f"{what} of player {number}: {value} confirmed, {kept} found")
    if len(confirmed) < 40: lost.append("no data was written")
server.kill()
print("\n".join(lost) or "no data lost after four kills")
sys.exit(answers.returncode or len(lost))

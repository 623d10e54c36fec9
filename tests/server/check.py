#!/usr/bin/env python3
"""Tests an accounts server over the network: every call that the game makes, with the expected responses. Both Nakama with
the game's procedures and korvane_server must pass.

    check.py http://127.0.0.1:7350 [server key] [part ...]

A server with a certificate is reached with an https:// URL. The certificate is not verified. korvane_server must be started
with --titles tests/server/title_data.json, because the title data is tested, too.

The parts are session, account, procedures, storage, boards, clans, roles, chat, events, sockets and expiry. By default, all
run except for the last, which waits for a token to expire. Needs only Python 3. Each run creates new players and clans, and
deletes them at the end. Do not run two at the same time, because they change each other's ranks.

An expected value contains only the fields to compare. None, 0 and {} match missing or empty values, a type matches any value
of that type, and "..." any ending. Errors have the form "status code message".
"""
import base64, hashlib, http.client, json, os, re, select, socket, ssl, struct, sys, time
from datetime import datetime, timedelta, timezone
from urllib.parse import quote, urlencode, urlsplit

if len(sys.argv) < 2: sys.exit(__doc__)
HOST = urlsplit(sys.argv[1]).netloc
TLS = ssl._create_unverified_context() if sys.argv[1].startswith("https:") else None
KEY = "Basic " + base64.b64encode(((sys.argv[2:] or ["defaultkey"])[0] + ":").encode()).decode()
RUN = os.urandom(4).hex()
NOBODY = "a0000000-0000-4000-8000-00000000000f"
names, count = {}, {True: 0, False: 0}      # names by user id; number of passed and failed checks
devices = set()     # ids with an account


def fits(got, want):
    if not want: return not got
    if isinstance(want, type): return isinstance(got, want)
    if callable(want): return bool(want(got))
    if isinstance(want, dict): return isinstance(got, dict) and all(fits(got.get(k), v) for k, v in want.items())
    if isinstance(want, list): return isinstance(got, list) and len(got) == len(want) and all(map(fits, got, want))
    if isinstance(want, str) and want.endswith("..."): return isinstance(got, str) and got.startswith(want[:-3])
    return type(got) is type(want) and got == want


def check(name, got, want):
    good = fits(got, want)
    count[good] += 1
    if not good:
        show = lambda value: json.dumps(value, ensure_ascii=False, default=lambda v: getattr(v, "__name__", str(v)))[:1500]
        print(f"FAILED {part.__name__}: {name}\n  expected {show(want)}\n  got      {show(got)}")


def moment(text): return re.fullmatch(r"\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ", text or "")

def number(text): return re.fullmatch(r"\d+", text or "")

def packed(value):
    """Compares with a JSON text, ignoring white space and order."""
    def judge(text): return json.loads(text) == value
    judge.__name__ = "the JSON text of " + json.dumps(value, ensure_ascii=False)[:99]
    return judge



line = http.client.HTTPSConnection(HOST, timeout=10, context=TLS) if TLS else http.client.HTTPConnection(HOST, timeout=10)

def call(request, body=None, authorization=None):
    """Returns the response, or "status code message" for an error. Bytes are sent unchanged."""
    data = body if isinstance(body, (bytes, type(None))) else json.dumps(body).encode()
    headers = {"Content-Type": "application/json"}
    if authorization: headers["Authorization"] = authorization
    line.request(*request.split(" "), data, headers)
    reply = line.getresponse()
    text = reply.read().decode()
    if reply.status == 200: return json.loads(text)
    if reply.status == 431: return "431"
    refusal = json.loads(text)
    return f"{reply.status} {refusal['code']} {refusal['message']}"


def login(device, create="true", key=KEY):
    session = call(f"POST /v2/account/authenticate/device?create={create}", {"id": device}, key)
    if isinstance(session, dict): devices.add(device)
    return session


def claims(token): return json.loads(base64.urlsafe_b64decode(token.split(".")[1] + "=="))


class Player:
    def __init__(self, name, device=None):
        self.device = device or f"korvane_{RUN}_{len(names)}"
        session = login(self.device)
        self.token, self.refresh_token = session["token"], session["refresh_token"]
        self.id = claims(self.token)["uid"]
        names[self.id] = name

    def __call__(self, request, body=None): return call(request, body, "Bearer " + self.token)

    def run(self, procedure, **payload):
        answer = self("POST /v2/rpc/" + procedure, json.dumps(payload))
        return json.loads(answer["payload"] or "null") if isinstance(answer, dict) else answer

    def account(self): return self("GET /v2/account")["user"]

    def found(self, name, **more):
        return self("POST /v2/group", {"name": f"korvane_{RUN}{name}", "description": "", "avatar_url": "3",
                                       "lang_tag": "07", "open": False, "max_count": 50, **more})

    def do(self, deed, clan, *whom):
        return self(f"POST /v2/group/{clan}/{deed}" + "?" * bool(whom) + urlencode([("user_ids", player.id) for player in whom]))

    def role(self, clan):
        """The role: 0 superadmin, 1 admin, 2 member, 3 join request, - none."""
        mine = self(f"GET /v2/user/{self.id}/group?limit=100").get("user_groups", [])
        return ([str(entry.get("state", 0)) for entry in mine if entry["group"]["id"] == clan] or ["-"])[0]


class Socket:
    def __init__(self, player=None, query="", header=""):
        self.status, self.closed, self.news, self.cid = 0, None, [], 0
        host, port = HOST.split(":")
        self.tcp = socket.create_connection((host, int(port)))
        # Seconds to wait for a response.
        self.tcp.setsockopt(socket.SOL_SOCKET, socket.SO_RCVTIMEO, struct.pack("ll", 10, 0))
        if TLS: self.tcp = TLS.wrap_socket(self.tcp)
        key = base64.b64encode(os.urandom(16)).decode()
        if player: header = f"Authorization: Bearer {player.token}\r\n"
        self.tcp.sendall(f"GET /ws?lang=en&status=true{query} HTTP/1.1\r\nHost: {HOST}\r\nConnection: Upgrade\r\n"
                         f"Upgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: {key}\r\n{header}\r\n".encode())
        head = b""
        while not head.endswith(b"\r\n\r\n"): head += self.read(1) or b"\r\n\r\n"
        accept = base64.b64encode(hashlib.sha1((key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11").encode()).digest())
        self.status = int((head.split() + [0, 0])[1])
        if self.status == 101 and accept not in head: self.status = "101 with a wrong Sec-WebSocket-Accept"

    def read(self, size):
        data = b""
        try:
            while len(data) < size and (more := self.tcp.recv(size - len(data))): data += more
        except ConnectionError: pass
        return data

    def write(self, data, kind=1):
        mask, size = os.urandom(4), len(data)
        length = bytes([128 | size]) if size < 126 else bytes([254]) + size.to_bytes(2, "big")
        self.tcp.sendall(bytes([128 | kind]) + length + mask + bytes(b ^ mask[i % 4] for i, b in enumerate(data)))

    def frame(self, wait=2):
        """Returns the next message, or None. After a close frame, `closed` is its code, or 0 if it has none."""
        while self.closed is None and (TLS and self.tcp.pending() or select.select([self.tcp], [], [], wait)[0]):
            head = self.read(2)
            if len(head) < 2:
                self.closed = "without a close frame"
                break
            size = head[1] & 127
            if size > 125: size = int.from_bytes(self.read(2 if size == 126 else 8), "big")
            data, kind = self.read(size), head[0] & 15
            if kind == 8: self.closed = int.from_bytes(data[:2], "big")
            if kind == 9: self.write(data, 10)
            if kind == 10: return {"pong frame": data.decode()}
            if kind == 1: return json.loads(data)

    def next(self, member):
        """Returns this field of the next message that has it."""
        return next((frame[member] for frame in iter(self.frame, None) if member in frame), None)

    def ask(self, message, body):
        """Sends a message and returns the response, or "code message" for an error. Keeps notifications that arrive before it."""
        self.cid += 1
        self.write(json.dumps({"cid": str(self.cid), message: body}, ensure_ascii=False).encode())
        while frame := self.frame():
            if frame.get("cid") != str(self.cid): self.news.append(frame)
            elif "error" in frame: return f"{frame['error']['code']} {frame['error']['message']}"
            else: return {key: value for key, value in frame.items() if key != "cid"}
        return "no answer" if self.closed is None else f"closed {self.closed}"

    def join(self, clan):
        return self.ask("channel_join", {"target": clan, "type": 3, "persistence": True, "hidden": False})

    def say(self, clan, content):
        return self.ask("channel_message_send", {"channel_id": f"3.{clan}..", "content": json.dumps(content, ensure_ascii=False)})

    def heard(self, expected):
        """Returns the notifications since the last call, sorted. Waits for the expected number, then for unexpected ones."""
        while len(brief(self.news)) < expected and (frame := self.frame()): self.news.append(frame)
        self.ask("ping", {})
        news, self.news = brief(self.news) + ["closed"] * (self.closed is not None), []
        return news


def brief(frames):
    """"omid 4" is a channel message with code 4 from omid, "omid {...}" one with a content, "notice -5 omid" a notification"""
    news = []
    for frame in frames:
        if message := frame.get("channel_message"):
            news.append(f"{names[message['sender_id']]} {message['code'] or json.dumps(json.loads(message['content']), ensure_ascii=False)}")
        for notice in frame.get("notifications", {}).get("notifications", []):
            news.append(f"notice {notice['code']} {names[notice['sender_id']]}")
    return sorted(news)


def hears(name, ear, *news): check(name, ear.heard(len(news)), sorted(news))



def session():
    device = f"korvane_{RUN}_new"
    check("an unknown device without create=true: 404", login(device, "false"), "404 5 User account not found.")
    check("a new device gets an account", login(device), {"created": True, "token": str, "refresh_token": str})
    again = login(device)
    check("a known device logs in, without \"created\"", again, {"created": None, "token": str, "refresh_token": str})
    check("the token contains user id, user name and expiry", claims(again["token"]), {"uid": str, "usn": str, "exp": int})
    check("a wrong server key: 401", login(device, key="Basic eDo="), "401 16 Server key invalid")
    check("a device id of 9 characters: 400", login("123456789"), "400 3 Device ID invalid, must be 10-128 bytes.")
    check("a device id of 129 characters: 400", login("x" * 129), "400 3 Device ID invalid, must be 10-128 bytes.")
    check("a device id with a space: 400", login("korvane_ 123"), "400 3 ...")
    refresh = lambda token: call("POST /v2/account/session/refresh", {"token": token}, KEY)
    fresh = refresh(again["refresh_token"])
    check("a refresh token returns a new token", fresh, {"token": str, "refresh_token": str})
    check("a refresh token can be used again", refresh(again["refresh_token"]), {"token": str})
    check("the new token works", call("GET /v2/account", None, "Bearer " + fresh["token"]), {"user": {"id": claims(again["token"])["uid"]}})
    check("an invalid refresh token: 401", refresh("x.y.z"), "401 16 Refresh token invalid or expired.")
    check("a forged token: 401", call("GET /v2/account", None, "Bearer x.y.z"), "401 16 Auth token invalid")
    check("a forged token for a procedure: 401", call("POST /v2/rpc/get_title_data", "{}", "Bearer x.y.z"), "401 16 Auth token invalid")
    check("a refresh token instead of a token: 401", call("GET /v2/account", None, "Bearer " + again["refresh_token"]), "401 16 Auth token invalid")
    check("no token: 401", call("GET /v2/account"), "401 16 ...")
    check("malformed JSON: 400", call("POST /v2/account/authenticate/device?create=true", b'{"id"', KEY), "400 3 ...")
    check("unknown fields are ignored", call("POST /v2/account/authenticate/device?create=true", {"id": device, "x": 1}, KEY), {"token": str})
    check("an unknown address: 404", call("GET /v2/nothing", None, KEY), "404 5 Not Found")


def account():
    sara, omid = Player("sara"), Player("omid")
    check("a new account has a random user name", sara("GET /v2/account"), {
        "user": {"id": sara.id, "username": str, "display_name": None, "avatar_url": None, "lang_tag": "en", "create_time": moment},
        "devices": [{"id": sara.device}]})
    profile = json.dumps({"DisplayName": "سارا 🙂", "MetaData": {"Level": "4"}}, ensure_ascii=False)
    name = "korvane_" + sara.id
    check("name and profile are stored", sara("PUT /v2/account", {"username": name, "display_name": "سارا", "avatar_url": profile}), {})
    check("and returned unchanged", sara.account(), {"username": name, "display_name": "سارا", "avatar_url": profile})
    check("a new user name appears in the next token", [claims(sara.token)["usn"] != name, claims(login(sara.device)["token"])["usn"]], [True, name])
    sara("PUT /v2/account", {"display_name": "Sara"})
    check("an update keeps the other fields", sara.account(), {"username": name, "display_name": "Sara", "avatar_url": profile})
    check("an empty update: 400", sara("PUT /v2/account", {}), "400 3 ...")
    check("a taken user name: 400", omid("PUT /v2/account", {"username": name, "display_name": "Omid"}), "400 3 Username is already in use.")
    check("and that update stores nothing", omid.account(), {"display_name": None})
    check("a user name of 129 characters: 400", omid("PUT /v2/account", {"username": "x" * 129}), "400 3 Username invalid, must be 1-128 bytes.")
    check("a display name of 256 characters: 500", omid("PUT /v2/account", {"display_name": "x" * 256}), "500 13 Error while trying to update account.")
    check("an avatar_url of 512 Persian letters is accepted", omid("PUT /v2/account", {"avatar_url": "س" * 512}), {})
    check("an avatar_url of 513 characters: 500", omid("PUT /v2/account", {"avatar_url": "x" * 513}), "500 13 Error while trying to update account.")
    check("a second device is linked", sara("POST /v2/account/link/device", {"id": sara.device + "2"}), {})
    check("and logs in to the same account", claims(login(sara.device + "2")["token"])["uid"], sara.id)
    check("linking another account's device: 409", omid("POST /v2/account/link/device", {"id": sara.device}), "409 6 Device ID already in use.")

    users = lambda *ids: omid("GET /v2/user?" + urlencode([("ids", i) for i in ids]))
    check("users by id, without unknown ones", users(sara.id, NOBODY), {"users": [{"id": sara.id, "display_name": "Sara", "avatar_url": profile, "online": None}]})
    check("several users in any order", sorted(user["id"] for user in users(sara.id, omid.id)["users"]), sorted([sara.id, omid.id]))
    check("only unknown ids: empty response", users(NOBODY), {})
    line.close()        # some requests still succeed on an open connection
    check("200 ids fit into a URL", users(*[NOBODY] * 199, sara.id), {"users": [{"id": sara.id}]})
    line.close()
    check("250 ids do not: 431", users(*[NOBODY] * 250), "431")
    check("an invalid id: 400", users("x"), "400 3 ...")
    ear = Socket(sara)
    check("the first message reports the player's own presence", ear.next("status_presence_event"), {"joins": [{"user_id": sara.id, "username": str}]})
    check("a user with a socket is online", users(sara.id), {"users": [{"online": True}]})


def procedures():
    sara, omid = Player("sara"), Player("omid")
    mine = {"gameId": "korvane", "userId": sara.id}
    title = sara.run("get_title_data", gameId="korvane")
    check("title data only contains strings", sorted({type(value).__name__ for value in title.values()}), ["str"])
    check("title data contains exchange rate and update rules", title, {"DollarExchangeRate": number, "ForceOptionalUpdate": str})
    check("a new player has no data", sara.run("get_user_Data", **mine), {})
    check("a new player has no statistics", sara.run("get_user_statistics", **mine), {})
    check("an update returns all data", [sara.run("update_user_Data", **mine, updates={key: "1"}) for key in "ab"], [{"a": "1"}, {"a": "1", "b": "1"}])
    check("statistics are numbers", sara.run("update_user_statistics", **mine, updates={"weekly": 1240}), {"weekly": 1240})
    check("data and statistics are separate", [sara.run("get_user_Data", **mine), sara.run("get_user_statistics", **mine)],
          [{"a": "1", "b": "1"}, {"weekly": 1240}])
    for name in ["get_user_Data", "update_user_Data", "get_user_statistics", "update_user_statistics"]:
        check(name + " of another player: 403", omid.run(name, **mine, updates={"a": "2"}), "403 7 not your data")
    check("and cannot be written without a procedure: 400", sara("PUT /v2/storage", {"objects": [
        {"collection": "statistics", "key": "korvane", "value": "{}"}]}), "400 3 ...")
    check("an unknown procedure: 404", sara.run("create_leaderboard", gameId="korvane", id="x", reset="", operator="set"), "404 5 RPC function not found")
    check("a missing payload: 500", sara("POST /v2/rpc/get_user_Data", ""), "500 13 ...")
    check("an empty body: 400", sara("POST /v2/rpc/get_title_data", b""), "400 3 ...")
    check("a payload that is not a JSON string: 400", sara("POST /v2/rpc/get_title_data", {"gameId": "korvane"}), "400 3 ...")


def storage():
    sara, omid = Player("sara"), Player("omid")
    place = {"collection": "config", "key": "ES3File"}
    save = lambda value: sara("PUT /v2/storage", {"objects": [{**place, "value": value, "permission_read": 1, "permission_write": 1}]})
    read = lambda player: player("POST /v2/storage", {"object_ids": [{**place, "user_id": sara.id}]})
    check("nothing stored: empty response", read(sara), {})
    check("a save file is stored", save('{"data":"one"}'), {"acks": [{**place, "user_id": sara.id, "version": str}]})
    check("and returned", read(sara), {"objects": [{"user_id": sara.id, "value": packed({"data": "one"}), "permission_read": 1, "permission_write": 1}]})
    check("a save file of 60 kB is stored", save(json.dumps({"data": "x" * 60000})), {"acks": [dict]})
    check("and replaces the old one", read(sara), {"objects": [{"value": packed({"data": "x" * 60000})}]})
    check("other players cannot read it", read(omid), {})
    check("a value that is not a JSON object: 400", save("one"), "400 3 ...")
    check("a body over 262,144 bytes: 400", save(json.dumps({"data": "x" * 262144})), "400 3 ...")


def boards():
    sara, omid, lale = sorted([Player("sara"), Player("omid"), Player("lale")], key=lambda player: player.id)
    board = "/v2/leaderboard/korvane_weekly"
    top = 2 ** 53 + int(time.time() * 1000) * 2 + 1     # above earlier runs, and not exactly representable as a double
    around = lambda player: sara(f"GET {board}/owner/{player.id}?limit=1")
    check("a player without a record: empty response", around(sara), {})
    check("a score is stored; 64-bit numbers are returned as strings", sara("POST " + board, {"score": top}), {
        "leaderboard_id": "korvane_weekly", "owner_id": sara.id, "username": claims(sara.token)["usn"], "score": str(top),
        "subscore": None, "num_score": 1, "rank": "1", "create_time": moment, "update_time": moment, "expiry_time": moment})
    check("a score can be sent as a string", omid("POST " + board, {"score": str(top)}), {"score": str(top)})
    check("the higher user id wins a tie", sara(f"GET {board}?limit=2"), {"records": [{"owner_id": omid.id, "rank": "1"}, {"owner_id": sara.id, "rank": "2"}]})
    check("the latest score counts, even if it is lower", omid("POST " + board, {"score": top - 1}), {"score": str(top - 1), "num_score": 2, "rank": "2"})
    check("top records and requested owners, without owners that have no record", lale(f"GET {board}?limit=1&owner_ids={omid.id}&owner_ids={lale.id}"), {
        "records": [{"owner_id": sara.id, "rank": "1"}], "owner_records": [{"owner_id": omid.id, "rank": "2"}], "next_cursor": str})
    check("the record of a player", around(omid), {"records": [{"owner_id": omid.id, "score": str(top - 1), "rank": "2"}]})
    check("returns one record without a limit", sara("GET " + board), {"records": [dict]})
    check("a score of 0 is omitted", [player("POST " + board, {"score": 0}) for player in (sara, omid)], [{"score": None, "rank": str}] * 2)
    check("a negative score: 500", sara("POST " + board, {"score": -1}), "500 13 Error writing score to leaderboard.")
    for limit in 0, 101:
        check(f"limit={limit}: 400", sara(f"GET {board}?limit={limit}"), "400 3 Invalid limit - limit must be between 1 and 100.")
    unknown = "/v2/leaderboard/korvane_x"
    for request, body in ("GET " + unknown, None), (f"GET {unknown}/owner/{sara.id}", None), ("POST " + unknown, {"score": 1}):
        check("an unknown board: 404 for " + request, sara(request, body), "404 5 Leaderboard not found.")
    today = datetime.now(timezone.utc).replace(hour=0, minute=0, second=0, microsecond=0)
    friday, first = today + timedelta((4 - today.weekday()) % 7 or 7), (today.replace(day=28) + timedelta(4)).replace(day=1)
    for name, when, end in ("weekly", "on Friday", f"{friday:%FT%TZ}"), ("monthly", "on the first", f"{first:%FT%TZ}"), ("global", "never", None):
        check(f"the {name} board ends {when}", lale(f"POST /v2/leaderboard/korvane_{name}", {"score": 1}), {"score": "1", "expiry_time": end})


def clans():
    sara, omid, lale, nima = [Player(name) for name in ("sara", "omid", "lale", "nima")]
    made = sara.found(" Wolves", open=True, max_count=2)
    clan = made["id"]
    check("creating a clan", made, {"id": str, "creator_id": sara.id, "name": f"korvane_{RUN} Wolves", "description": None, "lang_tag": "07",
                               "metadata": "{}", "avatar_url": "3", "open": True, "edge_count": 1, "max_count": 2, "create_time": moment})
    check("creating a clan with a taken name: 409", omid.found(" Wolves"), "409 6 Group name is in use.")
    check("names are case-sensitive", Player("reza").found(" WOLVES"), {"id": str, "open": False})
    check("a name of 256 characters: 500", omid.found("x" * 240), "500 13 Error while trying to create group.")
    check("joining an open clan", omid.do("join", clan), {})
    check("makes the player a member", omid.role(clan), "2")
    check("joining a full clan: 400", lale.do("join", clan), "400 3 Group is full.")
    check("even for a member: 400", omid.do("join", clan), "400 3 Group is full.")
    check("the player's clans", omid(f"GET /v2/user/{omid.id}/group?limit=100")["user_groups"], [{"group": {"id": clan}, "state": 2}])
    check("creating a second clan: 403", omid.found(" Bears"), "403 7 Leave your clan first.")
    check("outsiders can list the members", lale(f"GET /v2/group/{clan}/user?limit=100")["group_users"], [
        {"user": {"id": sara.id}, "state": 0}, {"user": {"id": omid.id}, "state": 2}])
    check("the last superadmin cannot leave: 400", sara.do("leave", clan), "400 3 Cannot leave group when you are the last superadmin.")
    check("leaving", [omid.do("leave", clan), omid.role(clan)], [{}, "-"])
    check("leaving again has no effect", omid.do("leave", clan), {})

    closed = nima.found(" Foxes", max_count=2)["id"]
    check("a member cannot ask to join another clan: 403", sara.do("join", closed), "403 7 Leave your clan first.")
    check("asking to join a closed clan, twice", [omid.do("join", closed), omid.do("join", closed), omid.role(closed)], [{}, {}, "3"])
    check("join requests do not take a seat", [lale.do("join", closed), lale.role(closed)], [{}, "3"])
    reza = Player("reza")
    other = reza.found(" Bear")["id"]
    lale.do("join", other)
    check("accepting a request", [nima.do("add", closed, lale), lale.role(closed)], [{}, "2"])
    check("accepting a player whom another clan has accepted", [reza.do("add", other, lale), lale.role(other)], [{}, "3"])
    check("accepting a request for a full clan: 400", nima.do("add", closed, omid), "400 3 Group is full.")
    check("asking to join a full clan: 400", Player("reza").do("join", closed), "400 3 Group is full.")
    check("withdrawing a request", [omid.do("leave", closed), omid.role(closed)], [{}, "-"])

    level = {"group_id": closed, "metadata": '{"requiredLevel":"4"}'}
    check("metadata from a member: 403", lale.run("update_group_metadata", **level), "403 7 admin role required")
    check("metadata from an admin", nima.run("update_group_metadata", **level), None)
    check("long metadata: 429", nima.run("update_group_metadata", group_id=closed, metadata=json.dumps({"x": 600 * "x"})), "429 8 Too much data.")
    check("clans to suggest", lale("GET /v2/group?limit=50&name=korvane_%25"), {"groups": list})
    search = lambda text: lale("GET /v2/group?limit=10&name=" + quote(f"korvane_{RUN}{text}"))
    found = lambda text: sorted(clan["name"][16:] for clan in search(text).get("groups", []))
    check("search results contain metadata", search(" foxes"), {"groups": [{"id": closed, "metadata": packed({"requiredLevel": "4"})}]})
    Player("100%").found("100% a_b"); Player("100").found("100 acb")
    for text, *want in [(" wolves", " WOLVES", " Wolves"), (" w%", " WOLVES", " Wolves"), (" w",), ("%s", " Foxes", " WOLVES", " Wolves"),
                        ("%a_b", "100 acb", "100% a_b"), (r"%a\_b", "100% a_b"), (r"100\%%", "100% a_b")]:
        check(f"search for \"{text}\"", found(text), want)

    check("dissolving as a member: 400", lale("DELETE /v2/group/" + closed), "400 3 Group not found or you're not allowed to delete.")
    check("dissolving a clan with other members: 400", nima("DELETE /v2/group/" + closed), "400 3 The group still has other members.")
    check("a join request is not a membership", [lale.do("leave", closed), omid.do("join", closed), omid.role(closed)], [{}, {}, "3"])
    check("dissolving a clan", nima("DELETE /v2/group/" + closed), {})
    check("dissolving twice: 400", nima("DELETE /v2/group/" + closed), "400 3 Group not found or you're not allowed to delete.")
    check("a dissolved clan is no longer listed", omid.role(closed), "-")
    check("joining an unknown clan: 404", lale.do("join", NOBODY), "404 5 Group not found.")


# The role of a superadmin, an admin, a member, an asker and an outsider after each action (0 1 2 3 -)
RIGHTS = """
superadmin add      0 1 2 2 -
superadmin promote  0 0 1 3 -
superadmin demote   1 2 2 3 -
superadmin kick     - - - - -
admin      add      0 1 2 2 -
admin      promote  0 1 1 3 -
admin      demote   0 2 2 3 -
admin      kick     0 1 - - -
"""

def roles():
    kinds = "superadmin", "admin", "member", "asker", "outsider"

    def clan_with_all(name):
        """Creates a clan and two players for each role. Returns the clan, the acting players by role, and the others."""
        actors, others = [Player(kind) for kind in kinds], [Player(kind + "2") for kind in kinds]
        founder, members = actors[0], [*actors[1:3], *others[:3]]
        clan = founder.found(name)["id"]
        for player in [*members, actors[3], others[3]]: player.do("join", clan)
        founder.do("add", clan, *members)
        founder.do("promote", clan, actors[1], *others[:2])
        founder.do("promote", clan, others[0])
        return clan, dict(zip(kinds, actors)), others

    for row in RIGHTS.split("\n")[1:-1]:
        actor, deed, *want = row.split()
        clan, actors, others = clan_with_all(f" {actor} {deed}")
        answers = [actors[actor].do(deed, clan, other) for other in others]
        check(f"{actor} {deed}: always answers {{}}", answers, [{}] * 5)
        check(f"{actor} {deed}: superadmin, admin, member, asker, outsider become", " ".join(other.role(clan) for other in others), " ".join(want))
    clan, actors, others = clan_with_all(" refusals")
    for kind in kinds[2:]:
        for deed in "add", "promote", "demote", "kick":
            check(f"{kind} {deed}: 404", actors[kind].do(deed, clan, others[3]), "404 5 Group not found or permission denied.")
    founder, admin = actors["superadmin"], actors["admin"]
    for deed in "promote", "demote", "kick":
        check(f"{deed} oneself: nothing happens", [
            founder.do(deed, clan, founder), admin.do(deed, clan, admin), founder.role(clan), admin.role(clan)], [{}, {}, "0", "1"])


def chat():
    sara, omid, asker = Player("sara"), Player("omid"), Player("asker")
    clan = sara.found(" chat")["id"]
    channel = f"3.{clan}.."
    omid.do("join", clan); sara.do("add", clan, omid); asker.do("join", clan)
    a, b, c = Socket(sara), Socket(omid), Socket(asker)
    for ear, player in (a, sara), (b, omid):
        check(f"{names[player.id]} joins the chat and sees nobody", ear.join(clan), {"channel": {"id": channel, "group_id": clan, "presences": None, "self": {"user_id": player.id}}})
    a.ask("ping", {})
    check("no presence events are sent", [frame for frame in a.news if "channel_presence_event" in frame], [])
    for name, target in ("a clan one only asked at", clan), ("an unknown clan", NOBODY):
        check("joining the chat of " + name, c.join(target), "3 Group not found: Invalid channel target")
    check("sending a text without joining the chat", c.say(clan, {"message": "x"}), "3 Must join channel before sending messages")
    check("a text that is not a JSON object", a.ask("channel_message_send", {"channel_id": channel, "content": "plain"}), "3 Message content must be a valid JSON object")

    a.heard(0); b.heard(0)
    long = ("سلام 🙂" * 100)[:500]
    ack = a.say(clan, {"message": long})["channel_message_ack"]
    check("the response to a text", ack, {
        "channel_id": channel, "message_id": str, "code": 0, "username": claims(sara.token)["usn"], "create_time": moment, "persistent": True, "group_id": clan})
    message = {"channel_id": channel, "message_id": ack["message_id"], "code": 0, "sender_id": sara.id, "username": ack["username"],
               "content": packed({"message": long}), "create_time": moment, "persistent": True, "group_id": clan}
    check("the text is delivered before the response", [frame for frame in a.news if "channel_message" in frame], [{"cid": None, "channel_message": message}])
    check("other members receive the same message", b.next("channel_message"), message)
    time.sleep(1.1)     # messages of the same second have no defined order
    second = a.say(clan, {"message": "second"})["channel_message_ack"]["message_id"]
    history = lambda player, more="": player(f"GET /v2/channel/{channel}?forward=false" + more)
    newest = history(omid, "&limit=1")
    older = history(omid, "&limit=100&cursor=" + quote(newest.get("next_cursor", "")))["messages"]
    check("the history starts with the newest message", newest, {"messages": [{"message_id": second, "code": 0, "sender_id": sara.id, "persistent": True}], "next_cursor": str})
    check("returns one message without a limit", history(omid), {"messages": [{"message_id": second}]})
    check("the cursor leads to older messages", [m for m in older if m["message_id"] in (ack["message_id"], second)], [message])
    check("the history for a player with a join request: 400", history(asker), "400 3 Group not found.")

    remove = lambda ear, text: ear.ask("channel_message_remove", {"channel_id": channel, "message_id": text})
    check("deleting another player's text", remove(b, second), "3 ...")
    a.heard(0); b.heard(0)
    check("deleting the player's own text", remove(a, second), {"channel_message_ack": {"message_id": second, "code": 2}})
    hears("the deletion is reported", b, "sara 2")
    check("deleted texts are not in the history", [m for m in history(omid, "&limit=100")["messages"] if "message" in m["content"]], [message])

    talker = Player("talker")
    talk = talker.found(" talk", open=True)["id"]
    ear = Socket(talker); ear.join(talk)
    counter = {"collection": "limits", "key": "texts", "value": '{"taken": -99, "ends": 9e12}', "permission_read": 0, "permission_write": 0}
    talker("PUT /v2/storage", {"objects": [counter]})    # players must not be able to raise their limits
    check("accepts 10 of 15 texts sent at once", [ear.say(talk, {"message": "x"}) for _ in range(15)], [{"channel_message_ack": dict}] * 10 + [str] * 5)

    for passer in [Player("passer") for _ in range(13)]:
        for _ in range(4): passer.do("join", talk); passer.do("leave", talk)
    texts = [m for m in talker(f"GET /v2/channel/3.{talk}..?limit=100&forward=false")["messages"] if "message" in m["content"]]
    check("membership events do not displace texts", len(texts), 10)

    changer = Socket(sara); changer.join(clan); b.heard(0)
    changer.ask("channel_message_update", {"channel_id": channel, "message_id": ack["message_id"], "content": "{}"})
    c.ask("channel_join", {"target": omid.id, "type": 2})
    asker("POST /v2/friend?ids=" + omid.id)
    hears("others are not sent changed texts, requests for a direct chat or friend requests", b)

    check("leaving the channel returns only the cid", b.ask("channel_leave", {"channel_id": channel}), {})
    b.heard(0); a.say(clan, {"message": "third"})
    hears("no messages after leaving the channel", b)
    check("joining the channel again", b.join(clan), {"channel": dict})
    sara.do("kick", clan, omid)
    check("a removed member cannot send texts", b.say(clan, {"message": "x"}), "3 Must join channel before sending messages")
    check("a removed member cannot read the history: 400", history(omid), "400 3 Group not found.")
    b.heard(0); a.say(clan, {"message": "fourth"})
    hears("a removed member receives no messages", b)
    sara("DELETE /v2/group/" + clan)
    check("the history of a dissolved clan: 400", history(sara), "400 3 Group not found.")
    check("members of a dissolved clan can still send texts", a.say(clan, {"message": "fifth"}), {"channel_message_ack": dict})


def events():
    sara, omid, lale, nima, reza = [Player(name) for name in ("sara", "omid", "lale", "nima", "reza")]
    clan, other = sara.found(" events")["id"], reza.found(" open", open=True)["id"]
    a, b, c, d = Socket(sara), Socket(omid), Socket(lale), Socket(reza)
    a.join(clan); d.join(other)
    for name, player, deed, place, whom, *news in [
        ("joining an open clan",                      omid, "join",    other, [], "omid 3"),
        ("joining it again",                          omid, "join",    other, []),
        ("leaving",                                   omid, "leave",   other, [], "omid 5"),
        ("asking",                                    omid, "join",    clan, [], "notice -5 omid", 'omid {"type": 10}'),
        ("asking again",                              omid, "join",    clan, []),
        ("withdrawing",                               omid, "leave",   clan, [], 'omid {"type": 10}'),
        ("asking again after withdrawing",            omid, "join",    clan, [], "notice -5 omid", 'omid {"type": 10}'),
        ("accepting a request",                       sara, "add",     clan, [omid], "omid 4"),
        ("accepting a player without a join request", sara, "add",     clan, [lale]),
        ("promoting",                                 sara, "promote", clan, [omid], "omid 7"),
        ("demoting",                                  sara, "demote",  clan, [omid], "omid 9"),
        ("demoting a member",                         sara, "demote",  clan, [omid]),
        ("kicking",                                   sara, "kick",    clan, [omid], "omid 6"),
        ("a second player asks to join",              lale, "join",    clan, [], "notice -5 lale", 'lale {"type": 10}'),
        ("rejecting a request",                       sara, "kick",    clan, [lale]),
    ]:
        player.do(deed, place, *whom)
        hears(f"{name}: messages to the founder", a if place == clan else d, *news)
    hears("notifications to the player who was accepted, then removed", b, "notice -4 sara", "notice 1001 sara")
    check("the notification to a rejected player names the clan", c.next("notifications"), {"notifications": [
        {"code": 1001, "sender_id": sara.id, "content": packed({"group_id": clan}), "persistent": None}]})
    sara.do("kick", clan, nima, lale)
    hears("removing players who are not in the clan sends no notification", c)
    omid.do("join", clan); sara.do("add", clan, omid); b.join(clan); b.heard(0)
    sara.do("kick", clan, omid)
    hears("messages to a removed member in the chat", b, "omid 6", "notice 1001 sara")
    codes = [m["code"] or m["content"] for m in sara(f"GET /v2/channel/3.{clan}..?limit=100&forward=false")["messages"]]
    check("the history contains events, but no join requests", sorted(map(str, codes)), sorted("4 7 9 6 4 6".split()))
    omid.do("join", clan); lale.do("join", clan); sara.do("add", clan, omid, lale); sara.do("promote", clan, omid)
    b.heard(0); c.heard(0); nima.do("join", clan)
    hears("admins are notified of join requests, even outside the chat", b, "notice -5 nima")
    hears("members are not notified of join requests", c)


def sockets():
    sara = Player("sara")
    check("no token: 401", Socket().status, 401)
    check("an invalid token: 401", Socket(query="&token=x.y.z").status, 401)
    check("a token in the URL", Socket(query="&token=" + sara.token).status, 101)
    check("a token in the header", Socket(sara).status, 101)
    for name, data, kind, code in [
        ("an unknown request",       b'{"cid":"1","dance":{}}', 1, 0),
        ("an unknown field",         b'{"cid":"1","ping":{"x":1}}', 1, 0),
        ("malformed JSON",           b'{"cid":', 1, 0),
        ("a binary frame",           b'{"cid":"1","ping":{}}', 2, 0),
        ("a frame over 4,096 bytes", b'{"cid":"1","ping":{}}' + b" " * 4076, 1, 1009),
    ]:
        ear = Socket(sara)
        ear.write(data, kind)
        answers = [frame for frame in iter(ear.frame, None) if "cid" in frame]
        check(f"{name} closes the socket without a response, code {code or 'absent'}", [answers, ear.closed], [[], code])
    ear = Socket(Player("omid"))
    check("ping", ear.ask("ping", {}), {"pong": {}})
    ear.write(b'{"cid":"1","ping":{}}' + b" " * 4075)
    check("a frame of 4,096 bytes is accepted", ear.next("cid"), "1")
    ear.write(b"hello", 9)
    check("a WebSocket pong contains the text of the ping", ear.next("pong frame"), "hello")
    clan = sara.found(" sockets")["id"]
    pair = Socket(sara), Socket(sara)
    for side in pair: side.join(clan)
    pair[0].say(clan, {"message": "x"})
    for side in pair: hears("both sockets of an account receive its texts", side, 'sara {"message": "x"}')
    many = [Socket(sara) for _ in range(50)]
    check("50 concurrent sockets", [ear.ask("ping", {}) for ear in many], [{"pong": {}}] * 50)


def expiry():
    """Waits until the token expires, which takes 60 s with the default settings of Nakama."""
    sara = Player("sara")
    ear = Socket(sara)
    while time.time() < claims(sara.token)["exp"] + 1:
        ear.ask("ping", {})
        time.sleep(1)
    line.close()        # the server closes it after this time
    check("an expired token: 401", sara("GET /v2/account"), "401 16 Auth token invalid")
    check("a new socket with an expired token: 401", Socket(sara).status, 401)
    check("an open socket keeps working", ear.ask("ping", {}), {"pong": {}})
    check("the refresh token still works", call("POST /v2/account/session/refresh", {"token": sara.refresh_token}, KEY), {"token": str})


def goodbye():
    """Deletes the players and clans of this run."""
    line.close()
    players = {player.id: player for player in [Player("leaver", device) for device in sorted(devices)]}.values()
    clans = lambda player: [entry["group"]["id"] for entry in player(f"GET /v2/user/{player.id}/group?limit=100").get("user_groups", [])]
    for player in players:
        for clan in clans(player): player.do("leave", clan)     # works for all except the last superadmin
    for player in players:
        for clan in clans(player): player("DELETE /v2/group/" + clan)
    check("all players are deleted", [answer for player in players if (answer := player.run("delete_account"))], [])
    check("their devices are unknown", {login(device, "false") for device in devices}, {"404 5 User account not found."})


def ask(question):
    global part
    part = question
    line.close()
    try: part()
    except Exception as fault: check("completed without an exception", f"line {fault.__traceback__.tb_next.tb_lineno}: {fault!r}", None)


try:
    for question in [session, account, procedures, storage, boards, clans, roles, chat, events, sockets, expiry]:
        if question.__name__ in sys.argv[3:] or not (sys.argv[3:] or question is expiry): ask(question)
finally:
    ask(goodbye)
print(f"{count[True]} passed, {count[False]} failed")
sys.exit(count[False] > 0)

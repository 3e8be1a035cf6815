/*
 * Plays the way of one client into the world and its simplest requests against a running server:
 * login, lost connections, refused requests, protected numbers, the change of day and the web
 * service. A test calls Serve, then Enter, sends requests and runs frames, since nothing is
 * exchanged between client and server until frames run. It then compares what the client has heard
 * with what the server holds. Reconnecting serves as a check, because the client gets its data
 * anew.
 */
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

public sealed class RoadTests : ServerTest
{
    [Fact]
    public void A_new_player_gets_a_character_and_keeps_it_over_a_lost_connection()
    {
        Serve();
        var player = Enter();
        Assert.Equal(0, player.LoginResult);
        Assert.Equal("anna", player.World!.ModelInfo.CharName.GetString());
        Assert.Equal((1, 100, 0),
            (player.World.ModelInfo.Level, player.World.CurrencyBox.GetAmount(3), player.World.GameRunData.WeeksList[0].WeeksID));
        // Entering a scene empties the client's world, so the player comes after it.
        Assert.True(player.Heard.IndexOf(PE_ENTER_SCENE_NOTIFY_SC) < player.Heard.IndexOf(PE_NEW_PLAYER_SC));

        // Thirty pings two seconds apart keep the connection up for a minute of game time.
        for (var i = 0; i < 30; i++)
        {
            player.Send<PDPing>(PE_PING_CG, p => p.Result = 1);
            Run(2);
        }

        Assert.Equal((30, true), (player.Pings, player.IsConnected));

        var guid = player.Guid;
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 7, 42, 0);
        Run(0.1f);
        // The frames before this line carry the change to the server, and those after it let the
        // server see the loss before the client returns.
        TestClient.GetSingleton().GetNetHandler().DoDisconnect(0);
        Run(0.1f);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal((guid, 42), (player.World!.ModelInfo.CharGUID, player.Settings!.Data.CustomData[7]));
    }

    [Fact]
    public void Who_asks_for_something_on_the_way_into_the_world_gets_there_all_the_same()
    {
        Serve();
        var player = Enter();
        TestClient.GetSingleton().Reconect();
        // One frame for each pair of requests, so that they arrive at different steps of the
        // entry.
        for (var frames = 0; frames < 10; frames++)
        {
            player.Ask(CMD_UPDATE_CUSTOM_DATA, 7, 42, 0);
            player.Send<PDCommonCmd>(PE_SEVEN_SIGN_CS);
            Run(1 / 60f);
        }

        // One arrival is from Enter and the other from the reconnection; a third would mean that a
        // request had started the entry again.
        Assert.Equal((2, true), (player.Heard.Count(static heard => heard == PE_NEW_PLAYER_SC), player.IsConnected));
    }

    [Fact]
    public void A_wrong_password_is_told_and_a_wrong_answer_to_the_challenge_ends_the_connection()
    {
        Serve();
        // The first entry creates the account, so that there is a password to get wrong.
        Enter();
        Singletons.Find<TestClient>()!.Dispose();
        // The frame loop asks for the current client at each frame, so the new one is served
        // without being registered.
        Singletons.Set(new TestClient());
        var thief = new TestPlayer("anna", "guess");
        TestClient.GetSingleton().Start("127.0.0.1", 1);
        Run(0.5f);
        // A wrong password leaves the connection open, which the next step needs.
        Assert.Equal((305, true, true), (thief.LoginResult, thief.World is null, thief.IsConnected));

        thief.Send<PDAccountReLogin>(PE_ACCOUNT_RE_LOGIN_CS, l => l.Account.SetString("anna"));
        Run(0.1f);
        Assert.False(thief.IsConnected);
        Assert.Contains(Said, s => s.Contains("the challenge is not answered"));
    }

    [Fact]
    public void A_refused_request_changes_nothing_and_says_why()
    {
        Serve();
        var player = Enter();
        // Slot 500 is refused for the first argument, and the second request for its last one,
        // which may be 0 or 1. Both are answered with error 100.
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 500, 1, 0);
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 8, 1, 2);
        Run(0.1f);
        Assert.Equal([100, 100], player.Errors);
        Assert.Contains(Said, s => s.Contains("argument 2 is 2, not 0 to 1"));

        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal(0, player.Settings!.Data.CustomData[8]);
    }

    /// <summary>
    /// Defeats ignores what the client writes. DefeatsSinceHelp keeps its 3 against a 9 but takes a
    /// 0, so a client may clear it and not set it. SeenRanks takes the 9.
    /// </summary>
    [Theory]
    [InlineData(PlayerSlot.Defeats, 3, 0, 3)]
    [InlineData(PlayerSlot.DefeatsSinceHelp, 3, 9, 3)]
    [InlineData(PlayerSlot.DefeatsSinceHelp, 3, 0, 0)]
    [InlineData(PlayerSlot.SeenRanks, 3, 9, 9)]
    public void A_screen_writes_no_number_that_is_the_servers(int slot, int before, int written, int after)
    {
        Serve();
        var player = Enter();
        Game.Players[player.Guid].Character!.Settings.CustomData[slot] = before;
        player.Ask(CMD_UPDATE_CUSTOM_DATA, slot, written, 0);
        Run(0.1f);
        // The last answer has to name the value that holds now, so that a client whose number was
        // ignored is set right.
        Assert.Equal([slot, after],
            player.Results.Where(static r => r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_UPDATE_CUSTOM_DATA)
                .Select(static r => new[] { r.GetArg(0), r.GetArg(1) }).Last());
    }

    [Fact]
    public void A_number_of_the_server_can_only_be_asked_for_where_a_feature_gives_it()
    {
        Serve();
        var player = Enter();
        player.Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.FirstServerSlot, 5, 0);
        Run(0.1f);
        Assert.Equal([2322], player.Errors);
        Assert.Equal(0, Game.Players[player.Guid].Character!.Settings.CustomData[PlayerSlot.FirstServerSlot]);
    }

    [Fact]
    public void A_new_day_resets_what_counts_by_the_day()
    {
        // The clock starts twenty seconds before midnight; Enter uses half a second, and Run(20)
        // then crosses it.
        Serve(start: Start.Date.AddDays(1).AddSeconds(-20));
        var player = Enter();
        // The last argument decides: the value written with 1 is gone after midnight, the one
        // written with 0 stays.
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 1, 5, 1);
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 2, 5, 0);
        Run(20);
        Assert.Single(player.Heard, PE_RESET_DAILY_SC);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal((0, 5), (player.Settings!.Data.CustomData[1], player.Settings.Data.CustomData[2]));
    }

    [Fact]
    public void The_web_service_signs_its_answer()
    {
        Serve();
        var web = Singletons.Get<Game.Core.WebAccess>().Client;
        string Get(string query) => web.GetStringAsync("http://127.0.0.1/" + query).GetAwaiter().GetResult();
        Assert.Equal(11, Get("?p=I&c=Server&a=getServer&gi=0").Split('|').Length);

        // The blanks are there on purpose. They are escaped in the address, while the sign is made
        // over the plain text, so the server has to check the decoded question.
        const string question = "gi=1&acc=an na&date=2026-03-04 12:00&datetime=638&pack=x&state=0";
        var answer = Get($"?p=I&c=Login&a=getLogin&type=0&src=2&{question}&sign={EncryptAPI.MD5Encrypt(question + "a")}&token=");
        // The salts "a" and "b" are those that Serve sets. The reply is signed over its result,
        // the datetime of the question and the second salt.
        Assert.Equal($$"""{"result":"100","sign":"{{EncryptAPI.MD5Encrypt("100" + "638" + "b")}}","reason":""}""", answer);
        Assert.DoesNotContain("\"100\"", Get($"?p=I&c=Login&a=getLogin&type=0&src=2&{question}&sign=F00&token="));
    }
}

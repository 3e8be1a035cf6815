/*
 * Checks how the client logs in, takes up a lost game again, limits a name, notices a silent
 * server and applies corrected tables. The test speaks as the server: Say delivers a packet and
 * gives the client a turn, while Hear takes what the client has sent. A Hear whose result is
 * dropped clears earlier packets, so that a later Assert.Single counts only the answer.
 */
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace Logic.Tests;

public sealed class ConnectionTests : LogicTest
{
    private void LoginWith(params long[] characters) => Say<PDGetCharListResult>(PE_GET_CHAR_LIST_RESULT_SC, r =>
    {
        foreach (var id in characters)
            r.Data.Add(new CharModel { CharGUID = id });
    });

    [Fact]
    public void The_login_answers_the_challenge_and_enters_with_the_only_character()
    {
        Connect();
        Assert.IsType<PDClientRegister>(Assert.Single(Hear()));
        Say<PDClientRegisterResult>(PE_REGISTER_RESULT_GC, r => r.RandValid = 77);
        var login = Assert.IsType<PDAccountReLogin>(Assert.Single(Hear()));
        // Connect gives the name as "Anna", but the login carries it in lower case. The challenge
        // is answered with the CRC of its four bytes, lowest first: 77 becomes 77, 0, 0, 0.
        Assert.Equal(("anna", (int)EncryptAPI.CRC([77, 0, 0, 0], 4)), (login.Account.GetString(), login.RandValid));

        Say<PDAccountLoginResult>(PE_ACCOUNT_LOGIN_RESULT_SC, r => (r.Result, r.NowServerTime, r.UTCOffset) = (0, 1_700_000_000, 0));
        Assert.Equal(1_700_000_000u, TimeAPI.GetTime());
        LoginWith(5);
        Assert.Equal(5, Assert.IsType<PDCharLogin>(Assert.Single(Hear())).CharGUID);
    }

    [Fact]
    public void A_new_connection_takes_the_character_that_played()
    {
        Connect();
        Base.CharLogin_Request(6);
        Client.Reconect();
        Client.HeartBeat();
        Hear();
        LoginWith(5, 6);
        Assert.Equal(6, Assert.IsType<PDCharLogin>(Assert.Single(Hear())).CharGUID);
    }

    [Fact]
    public void A_name_is_measured_in_bytes()
    {
        Connect();
        Hear();
        // In UTF-8 this character takes three bytes, so the names have 26 * 3 + 1 = 79 and 80
        // bytes. Only the first is sent.
        Base.CreateChar_Request(new string('名', 26) + "a", true);
        Base.CreateChar_Request(new string('名', 26) + "ab", true);
        Assert.Equal(new string('名', 26) + "a", Assert.IsType<PDCreateChar>(Assert.Single(Hear())).CharName.GetString());
    }

    [Fact]
    public void A_connection_lives_as_long_as_the_server_says_something()
    {
        Connect();
        var patience = 2 * LocalModelManager.Instance.Config_config.GetValue<int>(230) + 3;
        for (var part = 0; part < 4; part++)
        {
            // Four halves make twice the patience, so the connection outlives them only because
            // each ping result starts the wait anew.
            Pass(patience / 2f);
            Say<PDPingResult>(PE_PING_RESULT_GC);
        }

        Assert.True(Player.GetIsConnected());
        Pass(patience);
        Assert.False(Player.GetIsConnected());
    }

    [Fact]
    public void A_corrected_table_counts_two_seconds_after_the_last_correction()
    {
        const int pings = 230;
        var constants = LocalModelManager.Instance.Config_config;
        Connect();
        Say<PDServerTime>(PE_UPDATE_SERVER_TIME_SC, r => r.NewServerTime = 1_700_000_000);
        var original = constants.GetValue<int>(pings);
        Correct("77");
        Pass(1.2f);
        Correct("78");
        Pass(1.2f);
        // By now 2.4 seconds have passed since "77" but only 1.2 since "78": the second correction
        // has restarted the wait.
        Assert.Equal(original, constants.GetValue<int>(pings));
        Pass(2);
        Assert.Equal(78, constants.GetValue<int>(pings));

        // A correction names one cell by table, row and column, and brings its value as text.
        void Correct(string value) => Say<LuaPDDBCConfigDataInfoSC>(PE_DBC_CONFIG_DATA_INFO_LIST_SC, r =>
        {
            var cell = new LuaDBCConfigDataInfo { RowIndex = pings };
            cell.ClientDBCID.SetString("Config_config");
            cell.ColIndex.SetString("Value");
            cell.ClientValue.SetString(value);
            r.InfoList.Add(cell);
        });
    }
}

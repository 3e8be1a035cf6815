using ClientNet.Common.Collection;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace Server.Tests;

/// <summary>A player at the client's real connection, who answers the log-in as the game does and notes what the server says.</summary>
internal sealed class TestPlayer : IPacketEventContainer
{
    private readonly string account;
    private readonly string password;

    public TestPlayer(string account = "anna", string password = "secret")
    {
        this.account = account;
        this.password = password;
        TestClient.GetSingleton().Add(this);
    }

    public int LoginResult { get; private set; } = -1;

    public long Guid { get; private set; } = -1;

    public PDNewPlayer? World { get; private set; }

    public int Pings { get; private set; }

    /// <summary>The time that the server told last, after the log-in.</summary>
    public uint Time { get; private set; }

    public List<int> Errors { get; } = [];

    public List<PDWorldClientToClientSC> Results { get; } = [];

    public List<GAME_PACKET_LIST> Heard { get; } = [];

    /// <summary>The items of which a message on the screen has told the player.</summary>
    public List<int> AnnouncedItems { get; } = [];

    /// <summary>The events, as the client hears of them.</summary>
    public CustomArray<CarnivalStatus> Events { get; } = new(128, typeof(ushort));

    /// <summary>The scores of the last ranks that were asked for.</summary>
    public List<long> Ranks { get; private set; } = [];

    public PDClientSettingResult? Settings { get; private set; }

    public bool IsConnected => TestClient.GetSingleton().GetNetHandler().SocketConnected();

    public void Send<T>(GAME_PACKET_LIST id, Action<T>? fill = null)
    {
        var packet = PacketPool.GetSingleton().NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        TestClient.GetSingleton().GetNetHandler().SendPacket(packet);
        packet.QuickDispose();
    }

    public void Ask(PDClientToWorldClientCS.CMD_DEFINE command, params long[] args) => Send<PDClientToWorldClientCS>(PE_CLIENT_TO_WORLD_CLIENT_CS, c =>
    {
        c.Cmd = (int)command;
        for (byte i = 0; i < args.Length; i++)
            c.SetArg_INT64(i, args[i]);
    });

    public void OnConnect()
    {
        World = null;
        Send<PDClientRegister>(PE_REGISTER_CG);
    }

    protected override void RegisterPacketEventList()
    {
        On<PDClientRegisterResult>(PE_REGISTER_RESULT_GC, r => Send<PDAccountReLogin>(PE_ACCOUNT_RE_LOGIN_CS, login =>
        {
            login.Account.SetString(account);
            login.EncPwd.CopyFrom(EncryptAPI.EncPassword(password));
            login.PacketCRC = PacketPool.GetSingleton().GetClientPacketCRC();
            login.RandValid = (int)EncryptAPI.CRC(BitConverter.GetBytes(r.RandValid), 4);
        }));
        On<PDAccountLoginResult>(PE_ACCOUNT_LOGIN_RESULT_SC, r => LoginResult = r.Result);
        On<PDGetCharListResult>(PE_GET_CHAR_LIST_RESULT_SC, r =>
        {
            if (r.Data.IsEmpty())
                Send<PDCreateChar>(PE_CREATE_CHAR_CS, c => c.CharName.SetString(account));
            else
                Send<PDCharLogin>(PE_CHAR_LOGIN_CS, c => c.CharGUID = Guid = r.Data.Chars[0].CharGUID);
        });
        On<PDEnterSceneNotify>(PE_ENTER_SCENE_NOTIFY_SC, _ => { });
        On<PDClientSettingResult>(PE_CLIENT_SETTING_RESULT_SC, r => (Settings = new()).Data.CopyFrom(r.Data));
        On<PDGetBagResult>(PE_GET_BAG_RESULT_SC, _ => { });
        On<PDNewPlayer>(PE_NEW_PLAYER_SC, r => (World = new()).CopyFrom(r));
        On<PDPingResult>(PE_PING_RESULT_GC, _ => Pings++);
        On<PDServerTime>(PE_UPDATE_SERVER_TIME_SC, r => Time = r.NewServerTime);
        On<PDError>(PE_ERROR_SC, r => Errors.Add(r.Error));
        On<PDAddItem>(PE_ITEM_ADD_SC, r =>
        {
            if (r.Source > 0)
                AnnouncedItems.Add((int)r.Item.ItemID);
        });
        On<PDResetDaily>(PE_RESET_DAILY_SC, _ => { });
        On<PDCarnivalStatusList>(PE_CARNIVAL_STATUS_LIST_SC, r => Events.CopyFrom(r.StatusList));
        On<PDCarnivalStatus>(PE_CARNIVAL_STATUS_SC,
            r => Events.Update((int)(r.NewStatus.CarnivalID.IsValid() ? r.NewStatus : r.OldStatus).CarnivalID.GetCarnivalIndex(),
                r.NewStatus));
        On<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC,
            r => Ranks = [.. r.RankData.AsSpan().ToArray().Select(static line => line.RankData.SortData)]);
        On<PDQuestList>(PE_QUEST_LIST_SC, _ => { });
        On<PDWorldClientToClientSC>(PE_WORLD_CLIENT_TO_CLIENT_SC, r =>
        {
            var copy = new PDWorldClientToClientSC();
            copy.CopyFrom(r);
            Results.Add(copy);
        });
    }

    private void On<T>(GAME_PACKET_LIST id, Action<T> handle) where T : class, IPacket => RegisterPacketEvent<T>(id, body =>
    {
        Heard.Add(id);
        handle(body);
    });
}

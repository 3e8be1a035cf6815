/*
 * Compares the bytes of packets with hexadecimal text and reads them back. Written turns a packet
 * into hex, Read makes a packet of the same type from hex and insists that exactly these bytes are
 * used, and Travels joins both. They share one stream, which Init restarts for each use, so a Read
 * must be finished before the next Written begins. One theory sends every packet class of the
 * assembly through the round trip with generated content; the other tests use chosen values.
 * Numbers appear with their low byte first.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace Net.Tests;

/// <summary>
/// The bytes of the main packets, written out by hand: client and server share the code, so nothing else would find a common mistake.
/// </summary>
public sealed class PacketTests
{
    private readonly PacketStream stream = new();
    private readonly byte[] buffer = new byte[NetDefine.MAX_PACKET_SIZE];

    /// <summary>
    /// Found by reflection, so a new packet class is tested without being listed. The theory looks
    /// the name up in the namespace ClientLogic.NetPacket, where the class therefore has to be.
    /// </summary>
    public static TheoryData<string> Bodies => new(typeof(PDError).Assembly.GetTypes()
        .Where(t => t is { IsClass: true, IsAbstract: false } && typeof(IPacket).IsAssignableFrom(t)).Select(t => t.Name));

    private string Written(IPacket body)
    {
        stream.Init(buffer, buffer.Length);
        body.Write(stream);
        Assert.False(stream.HasOverflowed);
        return Convert.ToHexString(buffer, 0, stream.GetWriteSize());
    }

    /// <summary>
    /// Demands a public constructor without parameters.
    /// </summary>
    private static IPacket Make(Type type) => (IPacket)type.GetConstructor([])!.Invoke(null);

    /// <summary>
    /// The second comparison finds errors of reading: a field that Read skips or confuses comes out
    /// different when the copy is written again. No fields at all means a packet with an empty
    /// body.
    /// </summary>
    private void Travels(IPacket body, params string[] fields)
    {
        var hex = string.Concat(fields).Replace(" ", "");
        Assert.Equal(hex, Written(body));
        Assert.Equal(hex, Written(Read(body.GetType(), hex)));
    }

    private IPacket Read(Type type, string hex)
    {
        var bytes = Convert.FromHexString(hex);
        var read = Make(type);
        stream.Init(bytes, bytes.Length);
        read.Read(stream);
        // The count matters as much as success: bytes left over would mean that Read knows fewer
        // fields than Write.
        Assert.Equal((true, bytes.Length), (stream.IsSuccess(), stream.GetReadSize()));
        return read;
    }

    private static string Zeros(int bytes) => new('0', 2 * bytes);

    [Theory, MemberData(nameof(Bodies))]
    public void A_packet_with_any_content_travels_whole_and_clears(string name)
    {
        var type = typeof(PDError).Assembly.GetType("ClientLogic.NetPacket." + name)!;
        for (ulong seed = 0; seed < 5; seed++)
        {
            var body = Make(type);
            var filler = new RecordFiller(seed);
            filler.Fill(body);

            var hex = Written(body);

            // A bool declares four bytes inside a record, and one in the packet itself.
            var ownBools = type.GetFields().Count(f => f.FieldType == typeof(bool));
            // GetSize may be larger than what is written. With five bools, one of them in the
            // packet itself, it is 3 * 4 = 12 bytes above the true length.
            Assert.Equal((uint)(hex.Length / 2 + 3 * (filler.Bools - ownBools)), body.GetSize());
            var read = Read(type, hex);
            Assert.Equal(hex, Written(read));
            read.CleanUp();
            var cleared = Make(type);
            // For these three, CleanUp leaves other values than the constructor, so the fresh
            // packet is cleaned too before the comparison.
            if (body is PDEnterSceneConfirm or PDDeleteObj or PDAcceptRepeatQuest)
                cleared.CleanUp();
            // The login keeps its device for the next one, and the other box its kills.
            if (body is not (PDAccountLogin or PDGetOtherBoxResult))
                Assert.Equal(Written(cleared), Written(read));
        }
    }

    [Fact]
    public void The_login()
    {
        Travels(new PDClientRegister());
        Travels(new PDClientRegisterResult { ClientID = 1, RandValid = -2 }, "0100000000000000", "00000000", "FEFFFFFF");

        var login = new PDAccountReLogin { PacketCRC = 0xA1B2C3D4, RandValid = 5, PlatfromID = 6, DeviceType = 7, ServerID = 8 };
        login.Account.SetString("abc");
        login.EncPwd.GetBuf()[31] = 0x7F;
        login.DeviceUniqueID.SetString("id");
        // The account fills a fixed 100 bytes, padded with zeros, while the device id at the end
        // has a length byte, 02, and only its own characters. Together the fields make the 188
        // bytes checked below.
        Travels(login, "616263", Zeros(97), Zeros(31), "7F", "00000000", Zeros(33),
            "D4C3B2A1", "05000000", "0600", "0700", "08000000", "026964");
        Assert.Equal(188u, login.GetSize());

        Travels(new PDAccountLoginResult { Result = 305, NowServerTime = 1_700_000_000, UTCOffset = 28_800 },
            Zeros(100), "31010000", "00F15365", "80700000", Zeros(16), "00000000");
        Travels(new PDCharLogin { CharGUID = 258 }, "0201000000000000");
        // The untouched result does not write zero: its default is 1.
        Travels(new PDCharLoginResult(), "01000000");
    }

    [Fact]
    public void The_way_into_a_scene()
    {
        var notify = new PDEnterSceneNotify { SceneID = 3, TransmissionID = 4 };
        notify.SceneKey.MapID = 5;
        notify.ScenePos.SetPos(new POS(1, 2, 3));
        // The position POS(1, 2, 3) travels as 2, 1, 3: 00000040 is the float 2, 0000803F is 1 and
        // 00004040 is 3. Ids that were not set go out as bytes of FF.
        Travels(notify, "FFFFFFFFFFFFFFFF", "0500", "FF", "FF", "03000000",
            "00000040", "0000803F", "00004040", "00000000", "FFFFFFFF", "04000000");
        Travels(new PDEnterSceneConfirm(), "00000000");
        Travels(new PDServerTime { NewServerTime = 1 }, "01000000");
        Travels(new PDPing { Result = 70000 }, "70110100");
    }

    [Fact]
    public void Commands_and_their_results()
    {
        var command = new PDClientToWorldClientCS { Cmd = (int)PDClientToWorldClientCS.CMD_DEFINE.CMD_GAME_OPTION };
        Travels(command, "10000000", "00", "00", "00", "00000000");
        // Setting argument 2 makes the list three long. The two skipped before it are filled with
        // -1, and the count 03 goes ahead of the eight-byte values.
        command.SetArg(2, -2);
        command.StrArg2.SetString("é");
        Travels(command, "10000000", "03", "FFFFFFFFFFFFFFFF", "FFFFFFFFFFFFFFFF", "FEFFFFFFFFFFFFFF", "00", "02C3A9", "00000000");
        // The same argument reads as -2 or, cut to its low byte, as 254. An index outside the list
        // gives 0 instead of an exception.
        Assert.Equal((-2, 254, -1L, 0), (command.GetArg(2), command.GetArg_BYTE(2), command.GetArg_INT64(0), command.GetArg(16)));

        Travels(new PDWorldClientToClientSC { Cmd = 29, FpsValue = 1 }, "1D000000", "000000", "01000000");
        Travels(new PDError { Error = 802, Arg1 = 1 }, "22030000", "0100000000000000", "0000000000000000");

        var service = new PDNpcService { ServiceType = 3, CmdID = 7 };
        service.SetArg(0, 1);
        Travels(service, "FFFFFFFF", "03", "07", "01", "0100000000000000", "00");
    }

    [Fact]
    public void Items_and_rewards()
    {
        // A position writes its second constructor argument first: (2, 3) becomes 3, then 2.
        Travels(new PDSwapItem { Source = new(2, 3), Target = new(1, 0) }, "0300000002000000", "0000000001000000");
        Travels(new PDDeleteItemResult(), "00000000", "FFFFFFFFFF000000");

        var update = new PDUpdateItem { IsNewAdd = true, BoxPos = new(2, 5), Source = 9 };
        // The item is not spelled out. It is cut from the result, behind 4 + 1 + 8 = 13 bytes and
        // before the last four, so this checks its length of 119 bytes and what surrounds it.
        var item = Written(update)[(2 * 13)..^8];
        Assert.Equal(2 * 119, item.Length);
        Travels(update, "00000000", "01", "0500000002000000", item, "09000000");

        var notice = new PDItemRewardNoticeResult { NoticeType = 0, NoticeState = 2 };
        notice.ItemList.Add(new ItemRewardNotice { ItemID = 1001, ItemNum = 2, DataType = 3 });
        Travels(notice, "00", "02", "01", "E9030000", "02000000", "03", "FFFFFFFFFFFFFFFF");
    }

    [Fact]
    public void The_player_arrives()
    {
        var player = new PDNewPlayer();
        player.ModelInfo.CharGUID = 1;
        player.ModelInfo.Level = 2;
        // Has to come after the values are set, since it marks the fields that travel from what
        // they hold.
        player.ModelInfo.CreateUpdateFlag();
        player.CurrencyBox.SetAmount(1, 60);
        player.BuildList.Add(new BuildListInfo { BuildType = 1 });

        var hex = Written(player);

        // The character and the level are flagged.
        Assert.StartsWith("09" + "0100000000000000" + "02000000" + Zeros(4) + "3C000000", hex);
        // The 01 before the last record is the number of entries in the list.
        Assert.EndsWith("01" + hex[^(2 * (int)player.BuildList[0].GetPacketSize())..], hex);
        var read = (PDNewPlayer)Read(typeof(PDNewPlayer), hex);
        // Exp was not marked, so it is not in the bytes and keeps its default.
        Assert.Equal((2, 0, 1), (read.ModelInfo.Level, read.ModelInfo.Exp, read.BuildList.GetSize()));
    }

    [Fact]
    public void Quests_mails_and_ranks()
    {
        Travels(new PDAcceptQuest { NpcID = 5, QuestID = 300 }, "05000000", "2C01");
        Travels(new PDMailOperate { MailID = 7, OperateType = (byte)MAIL_OPERATE_TYPE.MOT_DELETE }, "0700000000000000", "02");
        Travels(new PDMailList { Opt = 12 }, "0C", "FFFFFFFFFFFFFFFF", "00");
        Travels(new PDRank { RankType = 1, LastUpdateTime = 2 }, "01", "02000000");
        Assert.False(new PlayerRankClientData().IsValid()); // it stands for nobody, like the record that is its base
        Travels(new PDCarnivalStatusList(), "0000");
        Travels(new PDBoard { BoardType = 1 }, "0000", "01", "0000", "01", "FFFF");
    }

    [Fact]
    public void Only_what_changed_about_an_object_travels()
    {
        var info = new PDLogicObjBaseInfo { ObjID = 7, Level = 3 };
        info.CreateUpdateFlag();
        // 8100 is a two-byte set of flags with bits 0 and 7, for ObjID and Level. Only these two
        // follow.
        Travels(info, "8100", "07000000", "0300");

        // Filling the flags with 255 marks every field, which gives the full size of 62 bytes.
        info.UpdateFlag.CleanUp(255);
        Assert.Equal((62u, 62), (info.GetSize(), Written(info).Length / 2));

        var other = new PDLogicObjBaseInfo { CurHP = 9 };
        info.UpdateFlag.CleanUp();
        // Level alone is marked, so CopyChanged leaves the target's own CurHP of 9 and its unset
        // ObjID as they are.
        info.UpdateFlag[7] = true;
        other.CopyChanged(info);
        Assert.Equal((3, 9, uint.MaxValue), (other.Level, other.CurHP, other.ObjID));
    }

    /// <summary>
    /// Being silenced stops skills but not movement, being hurt back stops both, and a rush stops
    /// neither. Death overrides the status and forbids both, yet the service of an NPC stays
    /// possible.
    /// </summary>
    [Theory]
    [InlineData(COMBAT_STATUS.CS_SILENT, false, true)]
    [InlineData(COMBAT_STATUS.CS_HURTBACK, false, false)]
    [InlineData(COMBAT_STATUS.CS_RUSH, true, true)]
    public void A_state_of_the_fight_forbids_actions(COMBAT_STATUS status, bool canUseSkill, bool canMove)
    {
        var info = new PDLogicObjBaseInfo();
        info.CombatStatus[(int)status] = true;
        Assert.Equal((canUseSkill, canMove), (info.CanUseSkill(), info.CanMove()));
        info.BehaviorFlag[(int)LOGIC_OBJ_BEHAVIOR_STATUS.LOGIC_OBJ_DIE] = true;
        Assert.Equal((false, false, true),
            (info.CanUseSkill(), info.CanMove(), info.CanBehavior((byte)LOGIC_OBJ_BEHAVIOR.BEHAVIOR_NPC_SERV)));
    }
}

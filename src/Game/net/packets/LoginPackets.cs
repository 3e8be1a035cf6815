using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 502: the client's first packet on a new connection.</summary>
public sealed class PDClientRegister : PDCommonCmd;

/// <summary>Packet 503: the gate knows the client now.</summary>
[PacketBody]
public sealed partial class PDClientRegisterResult
{
    [Wire] public ulong ClientID = uint.MaxValue;
    [Wire] public int Result;
    [Wire] public int RandValid = int.MaxValue; // a challenge, answered in the login
}

/// <summary>Packet 504: the account logs in. The client keeps one such record and sends it again on each connection.</summary>
[PacketBody]
public partial class PDAccountLogin
{
    [Wire] public readonly CustomArrayByte Account = new(100); // in lower case
    [Wire] public readonly CustomArrayByte EncPwd = new(32);
    [Wire] public uint Version;
    [Wire] public readonly CustomArrayByte ClientVersion = new(33);
    [Wire] public uint PacketCRC; // tells the server how this client's packets are made
    [Wire] public int RandValid; // the answer to the gate's challenge
    [Wire] public ushort PlatfromID;
    [Wire] public ushort DeviceType;
    [Wire] public int ServerID;
    [Wire] public readonly FixedString<byte> DeviceUniqueID = new(65);

    /// <summary>Clears all but RandValid and DeviceUniqueID, which the next login needs too.</summary>
    public void CleanUp()
    {
        Account.CleanUp();
        EncPwd.CleanUp();
        ClientVersion.CleanUp();
        Version = 0;
        PacketCRC = 0;
        PlatfromID = 0;
        DeviceType = 0;
        ServerID = 0;
    }
}

/// <summary>Packet 505: the account logs in after a registration.</summary>
public sealed class PDAccountReLogin : PDAccountLogin;

/// <summary>Packet 506: whether the account is logged in.</summary>
[PacketBody]
public sealed partial class PDAccountLoginResult
{
    [Wire] public readonly CustomArrayByte Account = new(100);
    [Wire] public int Result = -1; // 0: logged in; 305: wrong account or password; 600: locked
    [Wire] public uint NowServerTime = uint.MaxValue;
    [Wire] public int UTCOffset = -1;
    [Wire] public readonly CustomArrayByte EncToken = new(16);
    [Wire] public int IsNewAcc;
}

/// <summary>Packet 507: asks for the characters.</summary>
public sealed class PDCharGetList : PDCommonCmd;

/// <summary>Packet 508: the account's characters. The server sends it unasked after a login.</summary>
[PacketBody]
public sealed partial class PDGetCharListResult
{
    [Wire] public readonly CharModelList Data = new();

    [ForScripts]
    public void Init(CharInfoList info) => Data.Init(info);
}

/// <summary>Packet 509: makes a new character.</summary>
[PacketBody]
public sealed partial class PDCreateChar
{
    [Wire] public readonly CustomArrayByte CharName = new(101);
}

/// <summary>Packet 510: the new character, or why there is none.</summary>
[PacketBody]
public sealed partial class PDCreateCharResult
{
    [Wire] public int Result = 1;
    [Wire] public readonly CharModel NewChar = new();
}

/// <summary>Packet 513: enters the world with a character. 511, which deletes a character, has the same body.</summary>
[PacketBody]
public partial class PDCharLogin
{
    [Wire] public long CharGUID = -1;
}

/// <summary>Packet 511: deletes a character.</summary>
public sealed class PDDeleteChar : PDCharLogin;

/// <summary>Packet 512: whether the character is deleted.</summary>
[PacketBody]
public sealed partial class PDDeleteCharResult
{
    [Wire] public int Result = 1;
    [Wire] public long CharGUID = -1;
}

/// <summary>Packet 514: whether the character has entered the world.</summary>
[PacketBody]
public sealed partial class PDCharLoginResult
{
    [Wire] public int Result = 1; // 0: entered; 2800 to 2808: locked
}

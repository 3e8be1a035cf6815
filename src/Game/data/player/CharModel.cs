using ClientLogic.GameCommon;

namespace ClientLogic.Data;

/// <summary>One character of the account, as the list of characters shows it.</summary>
[DataRecord]
public sealed partial class CharModel
{
    [Wire] public long CharGUID = -1;
    [Wire] public CustomArrayByte Name = new(101);
    [Wire] public SCENE_KEY SceneKey = new();
    [Wire] public byte Sex = 1;
    [Wire] public byte Role;
    [Wire] public byte Branch;
    [Wire] public ushort Level = 1;
    [Wire] public uint LastLogoutTime;

    public bool IsValid() => CharGUID != -1;

    [ForScripts]
    public bool Equal(CharModel source) => CharGUID == source.CharGUID;

    /// <summary>Takes over a character. Name and SceneKey are shared with <paramref name="info"/>, not copied.</summary>
    [ForScripts]
    public void Init(CharInfo info)
    {
        CharGUID = info.CharGUID;
        Name = info.Name;
        SceneKey = info.SceneKey;
        Sex = info.Sex;
        Role = info.Role;
        Branch = info.Branch;
        Level = info.Level;
        LastLogoutTime = info.LastLogoutTime;
    }
}

/// <summary>The characters of the account.</summary>
[DataRecord]
public sealed partial class CharModelList
{
    private const int MaxChars = 8;

    [Wire] public byte ValidNum;
    [Wire] public readonly CArrayEx<CharModel> Chars = new(MaxChars); // only the first ValidNum are sent

    private int Num => Math.Min((int)ValidNum, MaxChars);

    public bool IsValid() => ValidNum != 0;

    public void CopyFrom(CharModelList source)
    {
        ValidNum = source.ValidNum;
        for (var i = 0; i < Num; i++)
            Chars[i].CopyFrom(source.Chars[i]);
    }

    public uint GetPacketSize() => 1 + (uint)Num * Chars[0].GetPacketSize();

    public void Read(PacketStream stream)
    {
        stream.Read(ref ValidNum);
        for (var i = 0; i < Num; i++)
            Chars[i].Read(stream);
    }

    public void Write(PacketStream stream)
    {
        stream.Write(ValidNum);
        for (var i = 0; i < Num; i++)
            Chars[i].Write(stream);
    }

    /// <summary>Adds a character at the end. A full list stays as it is.</summary>
    public void Add(CharModel data)
    {
        if (ValidNum >= MaxChars)
            return;
        Chars[ValidNum].CopyFrom(data);
        ValidNum++;
    }

    public bool Remove(long guid)
    {
        var index = GetCharIndex(guid);
        if (index == byte.MaxValue)
            return false;
        for (int i = index; i < MaxChars - 1; i++)
            Chars[i].CopyFrom(Chars[i + 1]);
        Chars[MaxChars - 1].CleanUp();
        ValidNum--;
        return true;
    }

    /// <summary>The place of a character in the list; 255 when the account has no such character.</summary>
    public byte GetCharIndex(long guid)
    {
        for (byte i = 0; i < Num; i++)
            if (Chars[i].CharGUID == guid)
                return i;
        return byte.MaxValue;
    }

    public bool HasGuid(long guid) => guid != -1 && GetCharIndex(guid) != byte.MaxValue;
}

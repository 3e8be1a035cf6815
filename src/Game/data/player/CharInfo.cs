using ClientLogic.GameCommon;

namespace ClientLogic.Data;

/// <summary>A character before it goes on the list of characters.</summary>
public sealed class CharInfo
{
    public long CharGUID = -1;
    public readonly CustomArrayByte Name = new(101);
    public readonly SCENE_KEY SceneKey = new();
    public byte Sex = 1;
    public byte Role;
    public byte Branch;
    public ushort Level = 1;
    public byte LastLogoutTime;

    [ForScripts]
    public bool IsValid() => CharGUID != -1;

    [ForScripts]
    public void CleanUp()
    {
        CharGUID = -1;
        Name.CleanUp();
        SceneKey.CleanUp();
        Sex = 1;
        Role = 0;
        Branch = 0;
        Level = 1;
        LastLogoutTime = 0;
    }
}

/// <summary>The characters of an account before they go on the list.</summary>
public sealed partial class CharInfoList
{
    public readonly CharInfo?[] Chars = new CharInfo?[8];
    public byte ValidNum;
}

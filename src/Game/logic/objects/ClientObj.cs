using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>An object in a scene of the server, as the client knows it.</summary>
public abstract partial class ClientObj
{
    private readonly SCENE_KEY sceneKey = new();
    private long guid = -1;
    private uint sceneID = uint.MaxValue;
    private string name = "";
    private string originalName = "";
    private int level;
    private ushort speed;

    private string KindText => GetObjType() switch
    {
        OBJ_TYPE.OBJ_PLAYER => $"CharGUID:{guid}\r\n玩家",
        OBJ_TYPE.OBJ_MONSTER => "怪物",
        OBJ_TYPE.OBJ_SPECIAL_OBJ => "设施",
        _ => "未知",
    };

    public virtual OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_INVALID;

    public bool IsValid() => guid != -1;

    public long GetCharGUID() => guid;

    public void SetCharGUID(long charGuid) => guid = charGuid;

    public string GetName() => name;

    public void SetName(string name) => this.name = name;

    public void SetOrgName(string name) => originalName = name;

    public int GetLevel() => level;

    public void SetLevel(int level) => this.level = level;

    public uint GetSceneID() => sceneID;

    public void SetSceneID(uint id) => sceneID = id;

    public SCENE_KEY GetSceneKey() => sceneKey;

    public void SetSceneKey(SCENE_KEY key) => sceneKey.CopyFrom(key);

    public virtual void HeartBeat(uint tick)
    {
    }

    /// <summary>Forgets all, so that the object can be used for another.</summary>
    public virtual void CleanUp()
    {
        guid = -1;
        scenePosition.CleanUp();
        name = "";
        originalName = "";
        sceneID = uint.MaxValue;
        sceneKey.CleanUp();
        moving.CleanUp();
        currentHP = 0;
        maxHP = 0;
        level = 0;
        speed = 0;
    }

    public override string ToString() => $"{KindText}:{name}\r\n{scenePosition}\r\nrealmaxhp:{GetRealMaxHP()}\r\nrealhp:{GetRealHP()}";
}

namespace ClientLogic.Common;

/// <summary>Hands out ids for objects that the client makes itself. The server's ids lie below them.</summary>
public sealed class ObjMgr
{
    public const uint MIN_OBJ_ID = 0xF0000000;
    public const uint MAX_OBJ_ID = uint.MaxValue;

    private uint nextId = MIN_OBJ_ID;

    public static ObjMgr GetInstance() => Singletons.Get<ObjMgr>();

    /// <summary>The next free id. After the last one the first comes again.</summary>
    public uint NewObjID()
    {
        if (!IsClientObjID(nextId))
            nextId = MIN_OBJ_ID;
        var id = nextId;
        nextId++;
        return id;
    }

    public bool IsClientObjID(uint objID) => objID is >= MIN_OBJ_ID and < MAX_OBJ_ID;
}

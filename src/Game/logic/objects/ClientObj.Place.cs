using ClientLogic.GameCommon;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Where the object stands and goes.</summary>
public abstract partial class ClientObj
{
    private readonly SCENE_POS scenePos = new();
    private readonly MovingInfo moving = new();
    private readonly POS scratch = new();

    public SCENE_POS GetScenePos() => scenePos;

    public void SetScenePos(SCENE_POS pos) => scenePos.CopyFrom(pos);

    /// <summary>A copy that holds until the next call.</summary>
    public POS GetPos()
    {
        scratch.CopyFrom(scenePos.GetPos());
        return scratch;
    }

    /// <summary>Only what the server forces moves an object at once.</summary>
    public void SetPos(POS pos, bool force)
    {
        if (force)
            scenePos.SetPos(pos);
    }

    public float GetDir() => scenePos.GetDir();

    public void SetDir(float dir) => scenePos.SetDir(dir);

    public MovingInfo GetMovingInfo() => moving;

    public bool IsMoving() => moving.IsValid();

    public void OnMoveTo(POS dest_pos, POS scr_pos)
    {
        moving.DestPos.CopyFrom(dest_pos);
        moving.SrcPos.CopyFrom(scr_pos);
        moving.StartTick = TimeAPI.GetTick();
    }

    public void OnMoveEnd(POS stop_pos, bool force)
    {
        SetPos(stop_pos, force);
        moving.CleanUp();
    }

    public void LoadBaseInfo(PDLogicObjBaseInfo input)
    {
        guid = input.ObjID;
        curHP = input.CurHP;
        maxHP = input.MaxHP;
        storeHP = input.StoreNum;
        maxStoreHP = input.StoreMaxNum;
        SetDir(input.Dir);
        SetMoveSpeed(input.Speed);
    }
}

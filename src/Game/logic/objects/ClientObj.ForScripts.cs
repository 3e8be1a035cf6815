using ClientLogic.GameCommon;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public abstract partial class ClientObj
{
    private readonly POS scratch = new();

    /// <summary>Does nothing: an object is ready as soon as it is made.</summary>
    public virtual void Init()
    {
    }

    public virtual bool IsMainPlayer() => false;

    public bool IsPlayer() => GetObjType() == OBJ_TYPE.OBJ_PLAYER;

    public bool IsMonster() => GetObjType() == OBJ_TYPE.OBJ_MONSTER;

    public bool IsSpecialObj() => GetObjType() == OBJ_TYPE.OBJ_SPECIAL_OBJ;

    public bool IsDisplayBox() => GetObjType() == OBJ_TYPE.OBJ_DISPLAY_BOX;

    public bool IsClientLogicObj() => GetObjType() < OBJ_TYPE.OBJ_LOGIC_OBJ_END;

    /// <summary>The name without what the server may add to it.</summary>
    public string GetOrgName() => originalName;

    public ushort GetMoveSpeed() => speed;

    public void SetMoveSpeed(ushort speed) => this.speed = speed;

    public virtual ushort GetWorldID() => ushort.MaxValue;

    /// <summary>How much room it takes.</summary>
    public virtual float GetShape() => 0;

    // What the server says of monsters and things alone; others have none of it.

    public virtual int GetTemplateID() => -1;

    public virtual PDLogicObjBaseInfo? GetBaseInfo() => null;

    /// <summary>Whom it belongs to, and to whom that one belongs in the end.</summary>
    public virtual uint GetMasterID() => uint.MaxValue;

    public virtual uint GetTopMasterID() => uint.MaxValue;

    public virtual int GetCampRelation() => -1;

    public virtual int GetCampID() => -1;

    public virtual int GetAlterCampID() => -1;

    public int GetCurHP() => currentHP;

    public void SetCurHP(int hp) => currentHP = hp;

    public int GetMaxHP() => maxHP;

    public void SetMaxHP(int max_hp) => maxHP = max_hp;

    public int GetStoreHP() => storeHP;

    public void SetStoreHP(int store_hp) => storeHP = store_hp;

    public int GetMaxStoreHP() => maxStoreHP;

    public void SetMaxStoreHP(int max_store_hp) => maxStoreHP = max_store_hp;

    public float GetHPPct() => GetRealMaxHP() > 0 ? (float)((double)GetRealHP() / GetRealMaxHP()) : 0;

    public bool IsDie() => GetRealHP() < 1;

    /// <summary>A copy that holds until the next call.</summary>
    public POS GetPos()
    {
        scratch.CopyFrom(scenePosition.GetPos());
        return scratch;
    }

    /// <summary>Only what the server forces moves an object at once.</summary>
    public void SetPos(POS pos, bool force)
    {
        if (force)
            scenePosition.SetPos(pos);
    }

    public float GetDir() => scenePosition.GetDir();

    public void SetDir(float dir) => scenePosition.SetDir(dir);

    public MovingInfo GetMovingInfo() => moving;

    public bool IsMoving() => moving.IsValid();

    public void OnMoveEnd(POS stop_pos, bool force)
    {
        SetPos(stop_pos, force);
        moving.CleanUp();
    }

    public void LoadBaseInfo(PDLogicObjBaseInfo input)
    {
        guid = input.ObjID;
        currentHP = input.CurHP;
        maxHP = input.MaxHP;
        storeHP = input.StoreNum;
        maxStoreHP = input.StoreMaxNum;
        SetDir(input.Dir);
        SetMoveSpeed(input.Speed);
    }
}

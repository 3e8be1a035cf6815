namespace Game.Battle;

/// <summary>A fighter that takes the body of another character, with its look, speed, behaviour and attacks.</summary>
public abstract partial class EntityBase
{
    private int currentCharacterID = -1;
    private Sequence? bodyReset;

    /// <summary>The character whose body the fighter wears: its own, unless it has changed.</summary>
    public int GetCurCharID() => currentCharacterID == -1 ? ClassID : currentCharacterID;

    public bool IsChargeBody() => currentCharacterID != -1 && currentCharacterID != ClassID;

    /// <param name="autoResetBodyTime">Seconds until the fighter takes its own body back; 0 for never.</param>
    public void EntityChangeBody(int charID, Action<EntityBase>? changeCompleteCallBack = null,
        float autoResetBodyTime = 0, Action<EntityBase>? autoResetBodyCallBack = null)
    {
        if (GetIsDead() || (currentCharacterID == charID && charID != ClassID))
            return;
        var model = LocalModelManager.Instance.Character_Char.GetBeanById(charID)?.ModelID ?? "";
        LoadBody(model, body => OnChangeBody(body, charID, changeCompleteCallBack, autoResetBodyTime, autoResetBodyCallBack));
    }

    public void ResetToDefauleBody(Action<EntityBase>? changeCompleteCallBack = null)
    {
        var model = m_OrgData?.ModelID ?? "";
        if (this == GameLogic.Self)
            LoadClothes(model, (body, _) => OnChangeBody(body, ClassID, changeCompleteCallBack, resetTime: 0, resetComplete: null));
        else
            LoadBody(model, body => OnChangeBody(body, ClassID, changeCompleteCallBack, resetTime: 0, resetComplete: null));
    }

    public void RestoreEntityBody(int charID, Action<EntityBase>? changeCompleteCallBack = null)
    {
        if (!GetIsDead() && charID != currentCharacterID)
            ResetToDefauleBody(changeCompleteCallBack);
    }

    public void SetAutoResetBody(float time, Action<EntityBase>? changeCompleteCallBack)
    {
        if (time <= 0)
            return;
        ClearAutoResetBody();
        bodyReset = After(time, () => RestoreEntityBody(ClassID, changeCompleteCallBack));
    }

    public void ClearAutoResetBody()
    {
        bodyReset?.Kill();
        bodyReset = null;
    }

    public void OnChangeData(int charID)
    {
        if (m_Data is not null && LocalModelManager.Instance.Character_Char.GetBeanById(charID) is { } row)
            m_Data = row;
    }

    /// <summary>Called when the fighter changes its body.</summary>
    public virtual void OnBodyChange()
    {
    }

    /// <summary>
    /// Called when the fighter has the body of another character. Overrides give it the script and weapon of that character.
    /// </summary>
    public virtual void ChangeAIAction(int classID)
    {
    }

    private void OnChangeBody(SceneObject? model, int charID, Action<EntityBase>? changeComplete,
        float resetTime, Action<EntityBase>? resetComplete)
    {
        if (model is null)
        {
            Debug.LogWarningFormat("Change Model Error! ClassID:{0},CharID:{1}", ClassID, charID);
            return;
        }

        if (GetIsDead() || charID == GetCurCharID())
        {
            GameLogic.EntityCache(model, maxCount: 0);
            return;
        }

        OnBodyChange();
        var oldRow = m_Data;
        var oldModel = child;
        var oldBody = m_Body;
        OnChangeData(charID);
        m_EntityData.ChangeBodySpeed(-oldRow?.Speed ?? 0);
        DropControls();
        LeaveSyncytium();
        currentCharacterID = charID;
        Wear(model);
        m_Body!.SetEntity(this);
        m_HitEdit?.Init(this);
        m_AniCtrl = new();
        m_AniCtrl.Init(this);
        m_EntityData.UpdateAttackAnimatorSpeed();
        RenewControls();
        if (oldModel is not null && oldBody is not null)
            ReturnOldBody(oldModel, oldBody, oldRow);
        m_EntityData.ChangeBodySpeed(m_Data?.Speed ?? 0);
        ChangeAIAction(charID);
        changeComplete?.Invoke(this);
        SetAutoResetBody(resetTime, resetComplete);
    }

    private void DropControls()
    {
        m_MoveCtrl?.DeInit();
        m_MoveCtrl = null;
        m_AttackCtrl?.DeInit();
        m_AttackCtrl = null;
        UnInstallWeapon();
        m_AniCtrl?.DeInit(keepsSound: true);
        m_AniCtrl = null;
    }

    private void RenewControls()
    {
        m_MoveCtrl = new();
        m_AttackCtrl = new();
        m_MoveCtrl.Init(this);
        m_AttackCtrl.Init(this);
        m_MoveCtrl.Start();
        m_AttackCtrl.Start();
        m_AttackCtrl.FaceTarget();
        RenewHolds();
    }

    /// <summary>Parts this fighter from the one that it is joined to.</summary>
    private void LeaveSyncytium()
    {
        if (IsSyncytium != None && GameLogic.Release.Entity.GetTargetEntityBase(IsSyncytium) is { } other)
            other.IsSyncytium = None;
        IsSyncytium = None;
    }

    /// <summary>
    /// Moves the effects that hang on the old body to the new one, and gives the old body back to its pool. What hangs on the fighter
    /// itself stays there.
    /// </summary>
    private void ReturnOldBody(SceneObject model, BodyMask body, Character_Char? row)
    {
        m_Body?.CopyLooks(body);
        for (var node = KeyNode.Body; node <= KeyNode.RightWeapon; node++)
            MoveEffects(GetKetNode(body, (int)node), GetKetNode((int)node));
        body.DeInit();
        GameLogic.EntityCache(model, row?.Cache ?? 0);
    }

    private void MoveEffects(Transform? from, Transform? to)
    {
        if (from is null || to is null || from == Transform || from == to)
            return;
        for (var i = from.ChildCount - 1; i >= 0; i--)
        {
            var effect = from.GetChild(i);
            if (GameLogic.IsFromPool(effect.SceneObject))
                effect.SetParent(to, keepWorldPlace: false);
        }
    }
}

using System.Numerics;

namespace Game.Battle;

public abstract partial class AIBase
{
    private const int CallEffectID = 3500023;

    private readonly Dictionary<int, CallData> calls = [];

    protected void InitCallData(CallData data) => calls[data.CallID] = data;

    /// <summary>Says how a monster may be called. Those that have been called before still count.</summary>
    /// <param name="maxAlive">How many may live at once.</param>
    /// <param name="count">How many may be called in all.</param>
    /// <param name="countPerCall">How many come with one call.</param>
    /// <param name="minRadius">How many cells from the fighter they appear at least.</param>
    /// <param name="maxRadius">How many cells from the fighter they appear at most.</param>
    /// <param name="shield">Whether they come with a shield.</param>
    protected void InitCallData(int callID, int maxAlive, int count, int countPerCall, int minRadius, int maxRadius, bool shield = false)
    {
        if (!calls.TryGetValue(callID, out var data))
        {
            data = new() { CallID = callID };
            calls[callID] = data;
        }

        data.MaxAliveCount = maxAlive;
        data.MaxCount = count;
        data.perCount = countPerCall;
        data.radiusmin = minRadius;
        data.radiusmax = maxRadius;
        data.bShield = shield;
    }

    protected void RemoveCallData(int callID) => calls.Remove(callID);

    public void AddCallCount(int callID) => FindCallData(callID)?.AddCall();

    public void RemoveCallCount(int callID) => FindCallData(callID)?.RemoveCall();

    protected bool GetCanCall(int callID) => FindCallData(callID)?.GetCanCall() == true;

    protected bool GetIsShield(int callID) => FindCallData(callID)?.bShield == true;

    protected int GetCallCount(int callID) => FindCallData(callID)?.GetCallCount() ?? 0;

    protected int GetAliveCount(int callID) => FindCallData(callID)?.CurAliveCount ?? 0;

    /// <summary>Plays the call, and has the monsters appear in the middle of it.</summary>
    protected ActionSequence GetActionCall([IdOf("Character_Char")] int entityId)
    {
        // Waits are in milliseconds: the monsters appear when two fifths of the clip have played.
        var clipSeconds = m_Entity.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Call) ?? 1;
        return new(
            GetActionDelegate(() => m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Call, force: false, playSound: true)),
            GetActionWait("", (int)(400 * clipSeconds)),
            GetActionDelegate(() => Call(entityId)),
            GetActionWait("", (int)(600 * clipSeconds)))
        { ConditionBase = GetIsAlive };
    }

    /// <summary>Calls as many monsters of a kind as may come now.</summary>
    public void Call([IdOf("Character_Char")] int entityId)
    {
        for (var callsLeft = GetCallCount(entityId); callsLeft > 0; callsLeft--)
            if (IsCallStand(entityId))
                CallStand(entityId);
            else
                CallMove(entityId);
    }

    [ForScripts]
    public void CallOne(Vector3 position) => CallOne(position, showEffect: true, effectID: 0);

    /// <summary>Calls the monster that the fighter has named with SetCallID, if one more may come.</summary>
    public void CallOne(Vector3 position, bool showEffect, [IdOf("Fx_fx")] int effectID) =>
        CallOneInternal(m_Entity.CallID, position, showEffect, effectID);

    public void CallOne([IdOf("Character_Char")] int callId, Vector3 position) =>
        CallOneInternal(callId, position, showCallEffect: true, effectID: 0);

    /// <summary>Called when a summoned monster has gone, so that another one can take its place.</summary>
    public void RemoveCall(RemoveCallData data)
    {
        RemoveCallCount(data.entityId);
        if (IsCallStand(data.entityId))
            GameLogic.Release.MapCreatorCtrl.CallPositionRecover(data.deadpos);
    }

    /// <summary>Whether a monster cannot walk. Such a one gets a cell that no other called monster takes.</summary>
    protected static bool IsCallStand(int entityId) => LocalModelManager.Instance.Character_Char.GetBeanById(entityId)?.Speed == 0;

    /// <summary>Brings a monster that does not count as called.</summary>
    protected void CreateEntityCall([IdOf("Character_Char")] int callId, Vector3 position, bool showCallEffect,
        [IdOf("Fx_fx")] int effectID, Action<EntityMonsterBase>? callback, bool hasShield) =>
        GameLogic.Release.MapCreatorCtrl.CreateEntityCall(callId, position.X, position.Z, monster =>
        {
            if (monster is null)
                return;
            if (showCallEffect)
                GameLogic.PlayEffect(effectID == 0 ? CallEffectID : effectID, position with { Y = 0 });
            callback?.Invoke(monster);
        }, hasShield);

    private void CallStand([IdOf("Character_Char")] int entityId)
    {
        if (FindCallData(entityId) is not { } data)
            return;
        GameLogic.Release.MapCreatorCtrl.RandomCallSide(m_Entity, data.radiusmin, data.radiusmax, out var x, out var z);
        CallOne(entityId, new(x, m_Entity.m_Body?.EffectMask?.Position.Y ?? 0, z));
    }

    private void CallMove([IdOf("Character_Char")] int entityId)
    {
        if (FindCallData(entityId) is not { } data)
            return;
        GameLogic.Release.MapCreatorCtrl
            .RandomItemSides(m_Entity, data.radiusmin, data.radiusmax, out var x, out var z, autoAddRange: true);
        CallOne(entityId, new(x, 0, z));
    }

    private void CallOneInternal([IdOf("Character_Char")] int callId, Vector3 position, bool showCallEffect, [IdOf("Fx_fx")] int effectID)
    {
        if (callId == 0 || !GetCanCall(callId))
        {
            Debug.LogWarning($"CallOneInternalError:{callId}");
            return;
        }

        // The monster counts from now on, though its model may still be loading.
        AddCallCount(callId);
        CreateEntityCall(callId, position, showCallEffect, effectID, monster => monster.SetParent(m_Entity), GetIsShield(callId));
    }

    private CallData? FindCallData(int callID) => calls.GetValueOrDefault(callID);
}

namespace Game.Battle;

/// <summary>A summoned body that cannot be hurt. It lives for a while, and the next room takes it away.</summary>
public class EntityPartBodyBase : EntityCallBase
{
    private const int DefaultEffect = 3500023;

    private ConditionTime? lifetime;

    /// <summary>
    /// Called once with the body's character when the body is gone. OnRemoveEvent2 is for the skill that has summoned it.
    /// </summary>
    public Action<int>? OnRemoveEvent { get; set; }

    /// <inheritdoc cref="OnRemoveEvent"/>
    public Action<int>? OnRemoveEvent2 { get; set; }

    public bool bGotoRoomRemove { get; set; }

    public bool CanPlayRemoveEffect { get; set; } = true;

    /// <summary>The effect that plays when the body comes and when it goes; -1 for the usual one.</summary>
    [IdOf("Fx_fx")] public int FxID { get; set; } = -1;

    public override string ModelPath => "Game/PartBody/PartBody";

    [IdOf("Fx_fx")] private int Effect => FxID == -1 ? DefaultEffect : FxID;

    public override void OnInit()
    {
        base.OnInit();
        InitControls();
        GameLogic.Release.Entity.SetPartBody(this);
        m_EntityData.Modify_Invincible(true);
        SetCollider(false);
        if (GameLogic.Release.Mode is { } mode)
            mode.OnGotoNextRoom += OnGotoNextRoom;
    }

    public override void StartInit()
    {
        base.StartInit();
        ShowHP(false);
        GameLogic.PlayEffect(Effect, m_Body?.EffectMask?.Position ?? position);
    }

    public override void OnDeInitLogic()
    {
        if (GameLogic.Release.Mode is { } mode)
            mode.OnGotoNextRoom -= OnGotoNextRoom;
        lifetime = null;
        ReportRemoval();
        if (!bGotoRoomRemove && CanPlayRemoveEffect)
            PlayRemoveEffect();
        base.OnDeInitLogic();
    }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!TryUpdateAttack() || lifetime?.IsEnd() != true)
            return;
        lifetime = null;
        ReportRemoval();
        GameLogic.Release.Entity.RemovePartBody(this, goesToNextRoom: false);
    }

    /// <summary>Sets how many seconds of battle the body lives.</summary>
    public void SetAliveTime(float seconds) => lifetime = new() { time = seconds };

    public virtual void PlayRemoveEffect() => GameLogic.PlayEffect(Effect, position);

    public virtual void OnGotoNextRooms(RoomGenerateBase.Room room) => GameLogic.Release.Entity.RemovePartBody(this, goesToNextRoom: true);

    /// <summary>Called when the body is complete.</summary>
    public virtual void EntityCreateComplete() => m_AIBase?.EntityCreateComplete();

    private void OnGotoNextRoom(RoomGenerateBase.Room room) => OnGotoNextRooms(room);

    private void ReportRemoval()
    {
        // Both are cleared first, so that neither is called a second time.
        var onRemoved = OnRemoveEvent;
        var onRemoved2 = OnRemoveEvent2;
        OnRemoveEvent = null;
        OnRemoveEvent2 = null;
        onRemoved?.Invoke(m_Data?.CharID ?? ClassID);
        onRemoved2?.Invoke(m_Data?.CharID ?? ClassID);
    }
}

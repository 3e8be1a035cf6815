// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Qel.Util;

namespace Game.Battle;
/// <summary>A summoned body that cannot be hurt. It lives for a while, and the next room takes it away.</summary>
public class EntityPartBodyBase : EntityCallBase
{
    /// <summary>Told once, with its character, when it goes; the second one belongs to the skill that called it.</summary>
    public Action<int>? OnRemoveEvent { get; set; } = default !;
    /// <inheritdoc cref = "OnRemoveEvent"/>
    public Action<int>? OnRemoveEvent2 { get; set; } = default !;
    public bool bGotoRoomRemove { get; set; } = default !;
    public bool CanPlayRemoveEffect { get; set; } = default !;
    /// <summary>Shows when it comes and goes; -1 for the usual one.</summary>
    public int FxID { get; set; } = default !;
    public override string ModelPath => throw new System.NotImplementedException();

    public override void OnInit() => throw new System.NotImplementedException();
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    /// <summary>Seconds of battle from now on.</summary>
    public void SetAliveTime(float time) => throw new System.NotImplementedException();
    public virtual void PlayRemoveEffect() => throw new System.NotImplementedException();
    public virtual void OnGotoNextRooms(int room) => throw new System.NotImplementedException();
    /// <summary>Called when it is all there.</summary>
    public virtual void EntityCreateComplete() => throw new System.NotImplementedException();
}

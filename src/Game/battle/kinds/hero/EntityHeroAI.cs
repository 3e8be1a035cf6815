// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>A fighter that steers itself like a player: it walks in short strokes with an unsteady thumb, and stops to shoot.</summary>
public sealed class EntityHeroAI : EntityBase
{
    /// <summary>The one that came last.</summary>
    public static EntityHeroAI? mHeroAI => throw new System.NotImplementedException();

    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnInitBefore() => throw new System.NotImplementedException();
    public override void OnInit() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    public override void InitCharacter() => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    public void DeInitAI() => throw new System.NotImplementedException();
    public void FellGround() => throw new System.NotImplementedException();
    /// <summary>Chooses a new way, always away from the edge at which it stands. The draws are part of the battle's seed.</summary>
    public void RandomMove() => throw new System.NotImplementedException();
    public void UpdateMove() => throw new System.NotImplementedException();
    /// <summary>Turns round when it has just come to an edge.</summary>
    public void CheckJoyMove() => throw new System.NotImplementedException();
    public void RandomJoyAngle() => throw new System.NotImplementedException();
    public static void RandomAngleAndTime(out float angle, out float time) => throw new System.NotImplementedException();
    public void OnAttackStartEnd() => throw new System.NotImplementedException();
}

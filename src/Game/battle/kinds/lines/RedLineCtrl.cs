// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>Shows where a monster is about to shoot: a red line that bounces off walls as the bullet will.</summary>
public sealed class RedLineCtrl
{
    public void Init(EntityBase entity, bool throughwall, int ReboundCount, float offsetangle) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
}

/// <summary>Several such lines, spread about the way to the target.</summary>
public sealed class RedLinesCtrl
{
    public void Init(EntityBase entity, bool throughwall, int ReboundCount, int count, float perangle) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
}

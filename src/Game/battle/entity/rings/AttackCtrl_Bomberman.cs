// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>In some challenges the hero lays a bomb by standing still: a bar fills under its cell.</summary>
public sealed class AttackCtrl_Bomberman
{
    public void Init(EntityBase entity) => throw new System.NotImplementedException();
    public void OnMove(bool moving) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    public void SetProgressShow(bool value) => throw new System.NotImplementedException();
    public void SetProgressValue(float value) => throw new System.NotImplementedException();
    public void CreateBomb() => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
}

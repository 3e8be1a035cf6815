using System.Numerics;

namespace Game.Battle;

/// <summary>A bomb that the hero has laid. While it lies there, monsters keep off its row and column.</summary>
public sealed class BulletBomberman : BulletBombBase
{
    private const int Reach = 5;

    private Vector3 place;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInit()
    {
        base.OnInit();
        place = Transform.Position;
        Map.Bomberman_Use(place, Reach);
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        Map.Bomberman_Cache(place);
    }
}

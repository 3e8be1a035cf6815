using System.Numerics;

namespace Game.Battle;

/// <summary>Survive while bombs fall from the sky: more in each wave, but never so many that no place is safe.</summary>
public sealed class ChallengeMode105 : ChallengeMode102
{
    private const int BombBullet = 3034;
    private const int WarningEffect = 3500014;
    private const int WaveSeconds = 4;
    private const float FallHeight = 21;
    private const float DamageShare = 0.35f; // of the hero's health

    /// <summary>After so many draws without a free place the room counts as full.</summary>
    private const int MostDraws = 200;

    // What a cell of the room holds. Higher numbers are obstacles that stop a blast.
    private const int Free = 0;
    private const int Bombed = 1;

    private int secondsOfWave;

    protected override void OnUpdate()
    {
        secondsOfWave++;
        if (secondsOfWave < WaveSeconds)
            return;
        secondsOfWave = 0;
        var bombFactor = (alltime - currenttime) / (float)alltime * 3 + 1;
        var map = GameLogic.Release.MapCreatorCtrl;
        if (map.GetRects()?.Clone() is not int[,] rects)
            return;
        var bombs = (int)GameLogic.Random(5 * bombFactor, 8 * bombFactor);
        for (var i = 0; i < bombs; i++)
        {
            if (!FindFreeCell(rects, out var x, out var y))
                return;
            rects[x, y] = Bombed;
            Drop(map.GetWorldPosition(x, y));
        }
    }

    private static bool FindFreeCell(int[,] rects, out int x, out int y)
    {
        x = 0;
        y = 0;
        for (var i = 0; i < MostDraws; i++)
        {
            x = GameLogic.Random(0, rects.GetLength(0));
            y = GameLogic.Random(0, rects.GetLength(1));
            if (rects[x, y] == Free && LeavesSafeCell(rects, x, y))
                return true;
        }

        return false;
    }

    /// <summary>Whether some cell stays safe when a further bomb falls here.</summary>
    private static bool LeavesSafeCell(int[,] rects, int bombX, int bombY)
    {
        var blasted = (int[,])rects.Clone();
        Blast(blasted, bombX, bombY);
        for (var x = 0; x < rects.GetLength(0); x++)
            for (var y = 0; y < rects.GetLength(1); y++)
                if (rects[x, y] == Bombed)
                    Blast(blasted, x, y);
        foreach (var cell in blasted)
            if (cell == Free)
                return true;
        return false;
    }

    /// <summary>Marks the cells that a bomb reaches: its row and its column, up to the next obstacle.</summary>
    private static void Blast(int[,] cells, int x, int y)
    {
        Mark(cells, x, y, stepX: -1, stepY: 0);
        Mark(cells, x + 1, y, stepX: 1, stepY: 0);
        Mark(cells, x, y, stepX: 0, stepY: -1);
        Mark(cells, x, y + 1, stepX: 0, stepY: 1);
    }

    private static void Mark(int[,] cells, int x, int y, int stepX, int stepY)
    {
        while (IsInside(cells, x, y) && cells[x, y] <= Bombed)
        {
            cells[x, y] = Bombed;
            x += stepX;
            y += stepY;
        }
    }

    private static bool IsInside(int[,] cells, int x, int y) =>
        x >= 0 && y >= 0 && x < cells.GetLength(0) && y < cells.GetLength(1);

    private static void Drop(Vector3 target)
    {
        var sky = target + new Vector3(0, FallHeight, 0);
        GameLogic.Release.Bullet.CreateBullet(shooter: null, BombBullet, sky, angle: 0, bullet => Aim(bullet as BulletBombDodge, target));
    }

    private static void Aim(BulletBombDodge? bomb, Vector3 target)
    {
        if (bomb is null)
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        map.Bomberman_Use(target, Math.Max(map.width, map.height));
        var hit = (long)MathF.Ceiling(DamageShare * (GameLogic.Self?.m_EntityData.MaxHP ?? 0));
        bomb.SetEndPos(target, () =>
        {
            if (GameLogic.IsBulletRecycle)
                return;
            map.Bomberman_Cache(target);
            Burst(target, hit);
        });
        bomb.SetTarget(null);
        bomb.AddWarnEffect(scale: 1, playSound: false, WarningEffect, duration: 0);
        bomb.mBulletTransmit?.SetAttack(hit);
    }

    /// <summary>Hurts the hero if the blast reaches him.</summary>
    private static void Burst(Vector3 position, long hit)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        if (GameLogic.Self is not { } hero || hero.GetIsDead() || map.GetRects()?.Clone() is not int[,] cells)
            return;
        var bomb = map.GetRoomXY(position);
        var stand = map.GetRoomXY(hero.position);
        Blast(cells, bomb.x, bomb.y);
        if (cells[stand.x, stand.y] == Bombed)
            GameLogic.SendHit_Trap(hero, -hit);
    }
}

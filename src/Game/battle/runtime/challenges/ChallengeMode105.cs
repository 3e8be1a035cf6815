using System.Numerics;

namespace Game.Battle;

/// <summary>
/// The hero has to survive while bombs fall from the sky: more in each wave, but never so many that no place is safe. The bombs of a wave
/// burst together, each along its row and its column. All cells that their fire will reach are marked from the first moment.
/// </summary>
public sealed class ChallengeMode105 : ChallengeMode102
{
    private const int BombBullet = 3034;
    private const int WarningEffect = 3500014, CellMark = 1005029, CellFire = 1005030;
    private const int WaveSeconds = 4;
    private const int FewestBombs = 5, MostBombs = 8; // in the first wave
    private const float FallHeight = 21;
    private const float DamageShare = 0.35f; // of the hero's health

    /// <summary>After this number of draws without a free place, the room counts as full.</summary>
    private const int MaxDraws = 200;

    // What a cell of the room holds. Higher numbers are obstacles that stop a blast.
    private const int Free = 0;
    private const int Bombed = 1;

    private int secondsSinceWave;

    protected override void OnUpdate()
    {
        secondsSinceWave++;
        if (secondsSinceWave < WaveSeconds)
            return;
        secondsSinceWave = 0;
        // At the end four times as many bombs fall as at the start.
        var passedPart = (alltime - currenttime) / (float)alltime;
        var bombFactor = 1 + 3 * passedPart;
        var map = GameLogic.Release.MapCreatorCtrl;
        if (map.GetRects()?.Clone() is not int[,] rects)
            return;
        var bombCount = (int)GameLogic.Random(FewestBombs * bombFactor, MostBombs * bombFactor);
        var wave = new Wave();
        for (var i = 0; i < bombCount && TryFindFreeCell(rects, out var x, out var y); i++)
        {
            rects[x, y] = Bombed;
            DropBomb(map.GetWorldPosition(x, y), wave);
        }

        wave.Mark(MarkBlasts(rects));
    }

    private static bool TryFindFreeCell(int[,] cells, out int x, out int y)
    {
        x = 0;
        y = 0;
        for (var i = 0; i < MaxDraws; i++)
        {
            x = GameLogic.Random(0, cells.GetLength(0));
            y = GameLogic.Random(0, cells.GetLength(1));
            if (cells[x, y] == Free && HasSafeCellAfter(cells, x, y))
                return true;
        }

        return false;
    }

    /// <summary>Whether some cell stays safe when a further bomb falls here.</summary>
    private static bool HasSafeCellAfter(int[,] cells, int bombX, int bombY)
    {
        var blasted = MarkBlasts(cells);
        MarkBlast(blasted, bombX, bombY);
        foreach (var cell in blasted)
            if (cell == Free)
                return true;
        return false;
    }

    /// <summary>The room with all cells that its bombs reach.</summary>
    private static int[,] MarkBlasts(int[,] cells)
    {
        var blasted = (int[,])cells.Clone();
        for (var x = 0; x < cells.GetLength(0); x++)
            for (var y = 0; y < cells.GetLength(1); y++)
                if (cells[x, y] == Bombed)
                    MarkBlast(blasted, x, y);
        return blasted;
    }

    /// <summary>Marks the cells that a bomb reaches: its row and its column, up to the next obstacle.</summary>
    private static void MarkBlast(int[,] cells, int x, int y)
    {
        MarkLine(cells, x, y, stepX: -1, stepY: 0);
        MarkLine(cells, x + 1, y, stepX: 1, stepY: 0);
        MarkLine(cells, x, y, stepX: 0, stepY: -1);
        MarkLine(cells, x, y + 1, stepX: 0, stepY: 1);
    }

    private static void MarkLine(int[,] cells, int x, int y, int stepX, int stepY)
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

    private static void DropBomb(Vector3 target, Wave wave)
    {
        var sky = target + new Vector3(0, FallHeight, 0);
        GameLogic.Release.Bullet.CreateBullet(shooter: null, BombBullet, sky,
            angle: 0, bullet => AimBomb(bullet as BulletBombDodge, target, wave));
    }

    private static void AimBomb(BulletBombDodge? bomb, Vector3 target, Wave wave)
    {
        if (bomb is null)
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        map.Bomberman_Use(target, Math.Max(map.width, map.height));
        var damage = (long)MathF.Ceiling(DamageShare * (GameLogic.Self?.m_EntityData.MaxHP ?? 0));
        bomb.SetEndPos(target, () =>
        {
            if (GameLogic.IsBulletRecycle)
                return;
            map.Bomberman_Cache(target);
            wave.Burst(damage);
        });
        bomb.SetTarget(null);
        bomb.AddWarnEffect(scale: 1, playSound: false, WarningEffect, duration: 0);
        bomb.mBulletTransmit?.SetAttack(damage);
    }

    /// <summary>Bombs that burst together. Who stands in the fire of several is hurt once.</summary>
    private sealed class Wave
    {
        private readonly List<RoomCell> burningCells = [];
        private bool hasBurst;

        /// <summary>Marks the cells that the fire will reach.</summary>
        public void Mark(int[,] blasted)
        {
            var map = GameLogic.Release.MapCreatorCtrl;
            for (var x = 0; x < blasted.GetLength(0); x++)
                for (var y = 0; y < blasted.GetLength(1); y++)
                    if (blasted[x, y] == Bombed)
                    {
                        burningCells.Add(new(x, y));
                        GameLogic.PlayEffect(CellMark, map.GetWorldPosition(x, y));
                    }
        }

        /// <summary>Called for each bomb. The first one sets all cells on fire.</summary>
        public void Burst(long damage)
        {
            if (hasBurst)
                return;
            hasBurst = true;
            var map = GameLogic.Release.MapCreatorCtrl;
            foreach (var cell in burningCells)
                GameLogic.PlayEffect(CellFire, map.GetWorldPosition(cell), playSound: false);
            if (GameLogic.Self is { } hero && !hero.GetIsDead() && burningCells.Contains(map.GetRoomXY(hero.position)))
                GameLogic.SendHit_Trap(hero, -damage);
        }
    }
}

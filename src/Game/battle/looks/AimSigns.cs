using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// What every enemy shows at its feet before it shoots: an arrow for each direction in which a shot will fly, one with two heads where
/// several will, or a small ring for each in which something will be thrown. What comes out of a wall shows there. Who will come himself
/// blinks instead, and what strikes a place marks that place.
/// </summary>
public sealed class AimSigns(BodyMask body)
{
    public const string ShotSign = "Game/Effects/aimshot";

    /// <summary>Several shots, one behind the other.</summary>
    public const string RowSign = "Game/Effects/aimrow";

    private const string ThrowSign = "Game/Effects/aimthrow";

    /// <summary>Between the body and its signs. What a boss wears hangs over his feet.</summary>
    private const float Gap = 0.2f, BossGap = 0.7f;

    private readonly List<OwnEffect> signs = [];

    public bool AreShown => signs.Exists(static sign => sign.Shown is not null);

    /// <summary>Those of friends would only be in the way.</summary>
    private bool IsFoe => body.m_Entity is { } fighter && !GameLogic.IsSameTeam(fighter, GameLogic.Self);

    /// <summary>Shows where the weapon in its hand will shoot. The signs turn with the body.</summary>
    public void Show(WeaponBase weapon)
    {
        // One with a warning of its own lets the body blink, and one whose bullets stand still or fall marks where they hit.
        if (!IsFoe || weapon.m_Data is not { WarningTime: <= 0, Speed: > 0 } row)
            return;
        var flight = BulletBase.FlightOf(BulletBase.FindRow(row.WeaponID, weapon.BulletID), row);
        var shotSign = weapon.ShootsRows ? RowSign : ShotSign;
        if (weapon.WallShots is not [])
            ShowAtWalls(weapon.WallShots);
        else if (weapon.RowOffsets is not [])
            ShowSideBySide(weapon.RowOffsets, shotSign);
        else if (flight != BulletBase.Fall)
            Show(weapon.Aims, weapon.AimTurn, body.Transform, flight == BulletBase.Lob ? ThrowSign : shotSign);
    }

    /// <summary>Turns the signs with what the weapon aims at, as long as they show.</summary>
    public void Follow(WeaponBase weapon)
    {
        if (AreShown)
            Show(weapon);
    }

    /// <summary>Shows shots in these directions of the room, wherever the body turns.</summary>
    public void Show(ReadOnlySpan<float> headings)
    {
        if (IsFoe)
            Show(headings, turn: 0, body.m_Entity!.Transform, ShotSign);
    }

    public void Hide() => HideFrom(0);

    private void Show(ReadOnlySpan<float> angles, float turn, Transform parent, string template)
    {
        var distance = DistanceIn(parent);
        for (var i = 0; i < angles.Length; i++)
            Place(i, template, parent, Utils.GetDirection(angles[i] + turn) * distance, angles[i] + turn);
        HideFrom(angles.Length);
    }

    private void ShowSideBySide(ReadOnlySpan<float> offsets, string template)
    {
        var distance = DistanceIn(body.Transform);
        var muzzleSize = (body.LeftBullet ?? body.Transform).WorldScale.X / body.Transform.WorldScale.X;
        for (var i = 0; i < offsets.Length; i++)
            Place(i, template, body.Transform, new(offsets[i] * muzzleSize, 0, distance), heading: 0);
        HideFrom(offsets.Length);
    }

    private void ShowAtWalls(ReadOnlySpan<WallShot> shots)
    {
        for (var i = 0; i < shots.Length; i++)
            Place(i, ShotSign, GameNode.m_BulletParent, shots[i].Start with { Y = 0 }, shots[i].Heading);
        HideFrom(shots.Length);
    }

    /// <summary>How far from the middle of the body its signs lie, in units of their parent.</summary>
    private float DistanceIn(Transform parent)
    {
        var fighter = body.m_Entity!;
        return (fighter.GetCollidersSize() + (fighter.IsBoos ? BossGap : Gap)) / parent.WorldScale.X;
    }

    private void Place(int index, string template, Transform parent, Vector3 position, float heading)
    {
        var sign = GetSign(index, template, parent).Transform;
        sign.LocalPosition = position;
        sign.LocalRotation = Angles.ToRotation(new(0, heading, 0));
    }

    private void HideFrom(int first)
    {
        for (var i = first; i < signs.Count; i++)
            signs[i].End();
    }

    /// <summary>The sign that shows already, if it is of this kind, or else a new one.</summary>
    private SceneObject GetSign(int index, string template, Transform parent)
    {
        if (index == signs.Count)
            signs.Add(new());
        if (signs[index].Shown is { } shown && shown.Name == template && shown.Transform.Parent == parent)
            return shown;
        var sign = GameLogic.Release.Effect.Take(template, parent, active: true);
        GameTools.SetParentNormal(sign, parent);
        signs[index].ShowInRoom(sign);
        return sign;
    }
}

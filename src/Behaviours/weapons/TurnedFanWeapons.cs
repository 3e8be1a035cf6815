namespace Game.Battle;

/// <summary>Fires a fan that is turned as a whole by a random angle.</summary>
public abstract class TurnedFanWeapon(float from, float to, params float[] angles) : FanWeapon(angles)
{
    private float turn;

    /// <summary>It is drawn before the attack, since enemies show where they will shoot.</summary>
    protected override void OnInstall() => turn = GameLogic.Random(from, to);

    protected override float TurnDegrees() => turn;
}

public class Weapon1088() : TurnedFanWeapon(from: 0, to: 360, RingAngles(8));

public class Weapon1101() : TurnedFanWeapon(from: -20, to: 20, -45, 0, 45);

/// <summary>Fires in the same eight directions, wherever its fighter looks.</summary>
public class Weapon5038() : FanWeapon(RingAngles(8))
{
    protected override float TurnDegrees() => -m_Entity.eulerAngles.Y;
}

/// <summary>Fires diagonally across the screen, wherever its fighter looks.</summary>
public class Weapon1040() : FanWeapon(45, 135, 225, 315)
{
    protected override float TurnDegrees() => -m_Entity.eulerAngles.Y;
}

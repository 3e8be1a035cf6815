namespace ClientLogic.Logic;

/// <summary>
/// What the logic tells the presentation at once, by a call. Most news goes to the screens by <see cref="Game.App.Notice"/> instead.
/// </summary>
public partial class GraphicInterface;

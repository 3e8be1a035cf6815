namespace Screens.Sparring;

/// <summary>Chooses a row of a table: by its number, or one after the other.</summary>
public sealed partial class SparringPicker : Component
{
    [View] private InputField Number = null!;
    [View] private Label Text_Name = null!, Text_Less = null!, Text_More = null!, Text_Use = null!;
    [View] private ButtonCtrl Button_Less = null!, Button_More = null!, Button_Use = null!;

    private IReadOnlyList<int> ids = [];
    private Func<int, string> nameOf = static _ => "";

    private int Id => int.TryParse(Number.Text, out var id) ? id : 0;

    /// <param name="first">The number to begin with. If the table has no such row, the next one is taken.</param>
    /// <param name="nameOf">Returns the name that is shown for a number.</param>
    /// <param name="use">Called with the chosen number when the button is pressed.</param>
    public void Open(string caption, int first, IEnumerable<int> ids, Func<int, string> nameOf, Action<int> use)
    {
        this.ids = [.. ids.Order()];
        this.nameOf = nameOf;
        Text_Less.Text = "-";
        Text_More.Text = "+";
        Text_Use.Text = caption;
        Number.Text = $"{this.ids.FirstOrDefault(id => id >= first)}";
        Number.ValueChanged = _ => ShowName();
        Button_Less.onClick = () => Step(-1);
        Button_More.onClick = () => Step(1);
        Button_Use.onClick = () => use(Id);
        ShowName();
    }

    private void Step(int offset)
    {
        if (ids.Count == 0)
            return;
        var position = ids.TakeWhile(id => id < Id).Count();
        Number.Text = $"{ids[(position + offset + ids.Count) % ids.Count]}";
        ShowName();
    }

    private void ShowName() => Text_Name.Text = ids.Contains(Id) ? nameOf(Id) : "?";
}

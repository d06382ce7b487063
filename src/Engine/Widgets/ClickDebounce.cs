namespace Velkor.Engine.Widgets;

/// <summary>Ignores further clicks for a moment, so that a double click doesn't do something twice.</summary>
sealed class ClickDebounce
{
    const double Seconds = 0.3;

    double _ignoresUntil;

    /// <summary>Returns false if the click must be ignored.</summary>
    public bool TryClick()
    {
        var time = App.Clock.UnscaledTime;
        if (time < _ignoresUntil) return false;
        _ignoresUntil = time + Seconds;
        return true;
    }
}

namespace Velkor.Engine.Sound;

/// <summary>The answer of a room: eight delays that feed each other and lose their brightness on the way.</summary>
sealed class Room
{
    // Lengths without a common measure, so that no pitch of its own stands out.
    static readonly int[] Lengths = [1031, 1327, 1523, 1871, 2053, 2311, 2617, 2903];

    readonly float[][] _delays = [.. Lengths.Select(length => new float[length])];
    readonly int[] _at = new int[8];
    readonly float[] _keep;
    readonly float[] _dull = new float[8];
    float _inputFloor;

    /// <param name="seconds">How long a sound rings until it is a thousandth of itself.</param>
    public Room(float seconds) => _keep = [.. Lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Synth.Rate)))];

    /// <summary>Adds the room's answer to both sides.</summary>
    public void Run(float[] left, float[] right, float volume)
    {
        Span<float> echoes = stackalloc float[8];
        for (var i = 0; i < left.Length; i++)
        {
            var input = (left[i] + right[i]) * 0.5f;
            // Low notes would only make the room boom.
            _inputFloor += 0.03f * (input - _inputFloor);
            input -= _inputFloor;

            var sum = 0f;
            for (var line = 0; line < 8; line++)
            {
                _dull[line] += 0.45f * (_delays[line][_at[line]] - _dull[line]);
                sum += echoes[line] = _dull[line] * _keep[line];
            }
            for (var line = 0; line < 8; line++)
            {
                _delays[line][_at[line]] = input + echoes[line] - sum * 0.25f;
                if (++_at[line] == Lengths[line]) _at[line] = 0;
            }
            left[i] += volume * (echoes[0] - echoes[2] + echoes[4] - echoes[6]);
            right[i] += volume * (echoes[1] - echoes[3] + echoes[5] - echoes[7]);
        }
    }
}

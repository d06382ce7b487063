using LocalServer.Accounts;

namespace LocalServer.Competitions;

/// <summary>Names as players from many countries choose them: "LucasM", "Ольга", "mateo_ruiz", "Ingrid77".</summary>
static class RivalNames
{
    static readonly (string First, string Last)[] Countries =
    [
        ("Ana Bruno Camila Diego Felipe Júlia Larissa Lucas Mariana Rafael Thiago Vitória", "Almeida Barbosa Cardoso Costa Ferreira Lima Moreira Ribeiro Rocha Souza"),
        ("Alejandro Carmen Daniela Elena Javier Lucía Mateo Pablo Sofía Valentina", "Castillo Díaz García Herrera Molina Navarro Ortega Ruiz Torres Vega"),
        ("Amber Chloe Dylan Emily Ethan Grace Hannah Jack Megan Noah Olivia Ryan", "Bennett Brooks Carter Collins Foster Hughes Morgan Parker Reed Walsh"),
        ("Алина Артём Денис Дмитрий Екатерина Илья Кирилл Марина Ольга Полина", "Бондарь Гончар Дорош Климук Кравец Лысенко Мельник Ткач Хмара Шевчук"),
        ("Anton Jana Jonas Katrin Lena Lukas Miriam Moritz Nele Sven", "Albrecht Brandt Fischer Hartmann Keller Krause Lorenz Neumann Schuster Vogel"),
        ("Amélie Antoine Camille Chloé Hugo Julien Léa Manon Mathis Théo", "Bonnet Chevalier Dubois Fontaine Garnier Lambert Mercier Moreau Perrin Roussel"),
        ("Agnieszka Bartek Ewa Kasia Kuba Magda Marek Ola Piotr Zosia", "Baran Czarnecka Duda Kaczmarek Lis Mazur Nowak Pawlak Sikora Wrona"),
        ("Ayşe Burak Cem Deniz Ece Elif Emre Kerem Selin Zeynep", "Aksoy Aydın Çelik Demir Kaya Koç Öztürk Polat Şahin Yıldız"),
        ("Alessia Chiara Davide Francesca Giulia Lorenzo Marco Matteo Paolo Sara", "Bianchi Conti Esposito Ferrara Gallo Greco Marino Ricci Rinaldi Villa"),
        ("Aiko Daichi Haruka Hiroto Kenji Mei Ren Sakura Yuki Yuto", "Fujita Hayashi Inoue Kimura Mori Nakamura Ogawa Saito Tanaka Ueda"),
        ("Aarav Ananya Arjun Diya Ishaan Kavya Meera Priya Rohan Vikram", "Bhatt Chopra Gupta Iyer Joshi Kapoor Mehta Nair Patel Reddy"),
        ("Astrid Emil Freja Ingrid Johan Lars Linnea Maja Nils Sigrid", "Berg Dahl Ekström Hansen Holm Lindqvist Lund Nygaard Solberg Strand"),
    ];

    public static IEnumerable<string> Invent(int count, Random random)
    {
        var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        while (names.Count < count)
            if (Invent(random) is var name && PlayerNames.IsAllowed(name))
                names.Add(name);
        return names;
    }

    static string Invent(Random random)
    {
        var country = random.GetItems(Countries, 1)[0];
        var first = random.GetItems(country.First.Split(' '), 1)[0];
        var last = random.GetItems(country.Last.Split(' '), 1)[0];
        return random.Next(8) switch
        {
            0 => first,
            1 or 2 => $"{first}{last}",
            3 => $"{first}_{last}".ToLowerInvariant(),
            4 => $"{first}{random.Next(7, 100)}",
            _ => $"{first}{last[0]}",
        };
    }
}
